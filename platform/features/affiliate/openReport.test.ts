/*
 * Checks that `openReport` holds back a finished report while a match blocks interruptions, and
 * opens it once when the block is lifted.
 */
import { openURL } from 'expo-linking';
import { blockInterruptions } from '@/platform/core/dialogs/mayInterrupt';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { openReport } from './openReport';

jest.mock('expo-linking', () => ({ openURL: jest.fn(async () => true) }));

test('a report that is ready only during a match opens after it, as it opens in another app', async () => {
  TorvexPlatform.initialize({ urls: { HOST_URL: 'https://www.test' } } as never);
  blockInterruptions('match', true);
  const opening = openReport('https://files.test/report.csv');
  // Lets pending promise callbacks run first. Without this pause, the next check would pass even
  // if `openReport` didn't wait.
  await new Promise(setImmediate);
  expect(openURL).not.toHaveBeenCalled();
  blockInterruptions('match', false);
  await opening;
  expect(openURL).toHaveBeenCalledTimes(1);
});
