import { http } from '@/platform/core/http/http';
import { getVerificationMethods } from './calls';

test.each([
  ['a missing short text', [null, 'Use another one'], [undefined, 'Use another one']],
  ['no texts', undefined, undefined],
])('the texts about unreliable methods keep their positions: %s', async (_case, sent, received) => {
  const data = { verificationMethods: [], isFluctuatingMessage: sent };
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
  const { methods } = await getVerificationMethods();
  expect(methods).toEqual({ verificationMethods: [], isFluctuatingMessage: received });
});
