import { otpReader } from './otpReader.web';
import { showIncomingSms } from './simulatedPhone';

jest.mock('./simulatedPhone');
jest.useFakeTimers();

test('a browser shows no text message if the server responds to unknown paths with a 404 in JSON', async () => {
  const headers = new Headers({ 'content-type': 'application/json' });
  global.fetch = jest.fn().mockResolvedValue({ ok: false, headers, json: async () => ({ message: 'Not found' }) });
  await otpReader.getOtp();
  await jest.advanceTimersByTimeAsync(2_000);
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(showIncomingSms).not.toHaveBeenCalled();
});
