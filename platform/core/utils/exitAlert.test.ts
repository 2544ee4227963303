import { showAlert, shownMessages } from '@/device/messages';
import { closeExitAlert, exitAlert } from './exitAlert';

test('the app asks only once whether to exit, and closeExitAlert closes only that question', () => {
  const otherAlert = { title: 'Another question' };
  showAlert(otherAlert);
  exitAlert();
  exitAlert();
  expect(shownMessages().alerts).toHaveLength(2);
  closeExitAlert();
  expect(shownMessages().alerts).toEqual([otherAlert]);
});
