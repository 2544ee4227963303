import { http } from '@/platform/core/http/http';
import { linkPaytmWallet } from './paytmWallet';

const WRONG_CODE = { errorMessage: 'Wrong code.' };

test.each<[response: string, data: object, verdict: string]>([
  ['a wallet', { status: { errorMessage: 'SUCCESS' }, data: { id: 'w' } }, 'accepted'],
  ['only a success flag', { data: { success: true } }, 'accepted'],
  ['an empty result', { data: {} }, 'unclear'],
  ['an error and an empty result', { status: WRONG_CODE, data: {} }, 'refused'],
  ['a result with an error message', { data: WRONG_CODE }, 'refused'],
  ['a failure with its reason', { data: { success: 0, message: 'Wrong code.' } }, 'refused'],
])('the verdict on linking by code when the server returns %s', async (_response, data, verdict) => {
  jest.spyOn(http, 'request').mockResolvedValue({ status: 200, data: { status: { success: true }, data } });
  expect(await linkPaytmWallet('w', '123456')).toMatchObject({ verdict });
});
