/*
 * Checks when an alert reaches the screen reader, by rendering one text in changing situations and
 * comparing the complete list of announcements at the end.
 */
import { NavigationContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { AccessibilityInfo, AppState } from 'react-native';
import { showToast } from '@/device/messages';
import { TXText } from './TXText';

const WRONG_CODE = 'Wrong code. You have 2 tries left.';

test('an alert is announced once, even if a toast shows the same text, and never behind another screen or app', () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReturnValue(undefined);
  const alertOnScreen = (text: string, { isFocused } = { isFocused: true }) => (
    <NavigationContext value={{ isFocused: () => isFocused } as never}>
      <TXText role="alert">{text}</TXText>
    </NavigationContext>
  );
  const { rerender } = render(alertOnScreen(WRONG_CODE));
  // The alert has just announced this text, so the toast must not add a second entry.
  showToast(WRONG_CODE);
  rerender(alertOnScreen(WRONG_CODE));
  rerender(alertOnScreen('Behind another screen', { isFocused: false }));
  AppState.currentState = 'background';
  rerender(alertOnScreen('Over another app'));
  AppState.currentState = 'active';
  // Back in the active state, a new alert has to be heard: the silence before came from the
  // situation, not from announcing having stopped.
  rerender(alertOnScreen('Account locked'));
  expect(announce.mock.calls.map(([text]) => text)).toEqual([WRONG_CODE, 'Account locked']);
});
