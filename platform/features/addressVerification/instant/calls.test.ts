import { http } from '@/platform/core/http/http';
import { getVerificationMethods } from './calls';

test.each([
  [{ verificationMethods: [], isFluctuatingMessage: [null, 'Use another one'] }, [undefined, 'Use another one']],
  [{ verificationMethods: [] }, undefined],
])('each note on an unreliable method keeps its position: %j', async (data, notes) => {
  http.defaults.adapter = async (config) => ({ status: 200, data, config, headers: {}, statusText: '' });
  const { methods } = await getVerificationMethods();
  expect(methods).toEqual({ verificationMethods: [], isFluctuatingMessage: notes });
});
