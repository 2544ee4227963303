import { Share } from 'react-native';
import { share } from './share';
import { share as shareInBrowser } from './share.web';

const CONTENT = { text: 'Join me' };

test('on a phone, a double tap opens one share dialog, and a later tap opens another', async () => {
  // On Android, this resolves as soon as the dialog opens.
  const open = jest.spyOn(Share, 'share').mockResolvedValue({ action: Share.sharedAction });
  const now = Date.now();
  for (const [afterMs, expectedResult, expectedDialogs] of [
    [0, 'shared', 1],
    [300, 'dismissed', 1],
    [1_500, 'shared', 2],
  ] as const) {
    jest.spyOn(Date, 'now').mockReturnValue(now + afterMs);
    expect(await share(CONTENT)).toBe(expectedResult);
    expect(open).toHaveBeenCalledTimes(expectedDialogs);
  }
});

test('in a browser, a double tap reports no failure', async () => {
  const alreadyOpen = Object.assign(new Error(), { name: 'InvalidStateError' });
  Object.assign(globalThis, { navigator: { share: () => Promise.reject(alreadyOpen) } });
  expect(await shareInBrowser(CONTENT)).toBe('dismissed');
});
