import { act, renderHook } from '@testing-library/react-native';
import { inAppUpdate } from '@/device/inAppUpdate';
import type { NeededUpdate } from '@/device/inAppUpdate.types';
import { INSTALL_STATES } from './INSTALL_STATES';
import { useImmediateUpdate } from './useImmediateUpdate';

test('a tap starts the update even before the store has said whether it can update the app', async () => {
  let answer = (_needed: NeededUpdate) => {};
  jest.spyOn(inAppUpdate, 'checkNeedsUpdate').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const update = jest.spyOn(inAppUpdate, 'checkUpdate').mockResolvedValue();
  const onStorePage = jest.fn();
  const reports = { onStatus: jest.fn(), onError: jest.fn(), onStorePage };
  const { result } = renderHook(() => useImmediateUpdate({ firstLabel: INSTALL_STATES.UPDATE_NOW, ...reports }));
  act(() => result.current.press());
  expect([update.mock.calls.length, onStorePage.mock.calls.length]).toEqual([1, 0]);

  await act(async () => answer({ isImmediateUpdateAllowed: false }));
  expect(result.current.label).toBe(INSTALL_STATES.GO_TO_PLAYSTORE);
  act(() => result.current.press());
  expect([update.mock.calls.length, onStorePage.mock.calls.length]).toEqual([1, 1]);
});
