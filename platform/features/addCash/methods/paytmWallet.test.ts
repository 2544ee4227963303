import { http } from '@/platform/core/http/http';
import { linkByCode } from './paytmWallet';

const WRONG = { errorMessage: 'Wrong code.' };

test.each<[story: string, data: object, verdict: string]>([
  ['a wallet', { status: { errorMessage: 'SUCCESS' }, data: { id: 'w' } }, 'accepted'],
  ['nothing but success', { data: { success: true } }, 'accepted'],
  ['an empty result', { data: {} }, 'unclear'],
  ['a wrong code beside an empty result', { status: WRONG, data: {} }, 'refused'],
  ['a result that says why', { data: WRONG }, 'refused'],
  ['a no beside its reason', { data: { success: 0, message: 'Wrong code.' } }, 'refused'],
])('linking by a code is answered with %s', async (_story, data, verdict) => {
  jest.spyOn(http, 'request').mockResolvedValue({ status: 200, data: { status: { success: true }, data } });
  expect(await linkByCode('w', '123456')).toMatchObject({ verdict });
});
