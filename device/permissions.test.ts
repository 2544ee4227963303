import { permissions as iosPermissions } from './permissions';
import { permissions } from './permissions.web';
import { getPosition } from './position';

jest.mock('./position');
jest.mock('./system', () => ({ system: 'ios' }));
let mockSetAppState: (state: string) => void;
jest.mock('./appState', () => ({
  onAppState: (listener: typeof mockSetAppState) => {
    mockSetAppState = listener;
    return () => {};
  },
}));
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: async () => ({ granted: false, canAskAgain: true }),
  requestForegroundPermissionsAsync: () => new Promise(() => {}),
}));

test('if an iPhone is locked while it asks for the location, the request ends when the user returns', async () => {
  const onAnswer = jest.fn();
  void iosPermissions.request('location').then(onAnswer);
  // The dialog itself makes the app inactive.
  for (const state of ['inactive', 'active', 'background']) mockSetAppState(state);
  await new Promise(setImmediate);
  expect(onAnswer).not.toHaveBeenCalled();
  mockSetAppState('active');
  await new Promise(setImmediate);
  expect(onAnswer).toHaveBeenCalledWith('denied');
});

test.each([
  ['after a dialog that may appear again', 2_000, 'prompt', 'denied'],
  ['after a dialog whose answer it remembers', 2_000, 'denied', 'never_ask_again'],
  ['at once, without a dialog', 5, 'prompt', 'never_ask_again'],
  ["at once, while the user allows it in the browser's settings", 5, 'granted', 'granted'],
])(
  'classifies a location request that the browser refuses %s',
  async (_case, afterMs, stateAfterwards, expectedAnswer) => {
    const query = jest.fn().mockResolvedValueOnce({ state: 'prompt' }).mockResolvedValue({ state: stateAfterwards });
    Object.assign(globalThis, { navigator: { permissions: { query } } });
    jest.useFakeTimers();
    jest.mocked(getPosition).mockImplementation(async () => {
      jest.advanceTimersByTime(afterMs);
      const PERMISSION_DENIED = 1;
      return { state: 'failed', code: PERMISSION_DENIED };
    });
    expect(await permissions.request('location')).toBe(expectedAnswer);
    jest.useRealTimers();
  },
);
