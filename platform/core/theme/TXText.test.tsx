import { NavigationContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { AccessibilityInfo, AppState } from 'react-native';
import { showToast } from '@/device/messages';
import { TXText } from './TXText';

const WRONG = 'Wrong code. You have 2 tries left.';

test('an alert is announced once, even if a toast shows the same text, and never behind another screen or app', () => {
  const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReturnValue(undefined);
  const alert = (text: string, isFocused = true) => (
    <NavigationContext value={{ isFocused: () => isFocused } as never}>
      <TXText role="alert">{text}</TXText>
    </NavigationContext>
  );
  const { rerender } = render(alert(WRONG));
  showToast(WRONG);
  rerender(alert(WRONG));
  rerender(alert('Behind another screen', false));
  AppState.currentState = 'background';
  rerender(alert('Over another app'));
  AppState.currentState = 'active';
  rerender(alert('Locked'));
  expect(say.mock.calls.map(([text]) => text)).toEqual([WRONG, 'Locked']);
});
