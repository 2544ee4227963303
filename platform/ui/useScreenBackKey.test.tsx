import { render, renderHook } from '@testing-library/react-native';
import { pressBackKey } from '@/device/backKey';
import { PopupWindow } from './popups/PopupWindow';
import { useScreenBackKey } from './useScreenBackKey';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));

test('an open popup gets the back key, even if another screen has come to the front below it', () => {
  const closePopup = jest.fn();
  const leaveScreen = jest.fn();
  const popup = render(<PopupWindow onLeave={closePopup}>{null}</PopupWindow>);
  renderHook(() => useScreenBackKey(leaveScreen));
  pressBackKey();
  expect(leaveScreen).not.toHaveBeenCalled();
  expect(closePopup).toHaveBeenCalledTimes(1);
  popup.unmount();
  pressBackKey();
  expect(leaveScreen).toHaveBeenCalledTimes(1);
});
