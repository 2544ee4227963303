/*
 * Tests the wait for a verdict with fake timers and mocked server calls. The first test runs
 * `useVerification` alone and checks that silence ends in an outcome, whichever request goes
 * unanswered. The second goes through `usePanForm` to check that a rejection keeps what the player
 * typed.
 */
import { act, renderHook } from '@testing-library/react-native';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { documentPolling, LOST_VERIFICATION, type Verification, verifyPan } from './calls';
import { usePanForm } from './usePanForm';
import { useVerification } from './useVerification';

// The other exports stay real, because the hook and the expected outcome must share the same
// `LOST_VERIFICATION`.
jest.mock('./calls', () => ({
  ...jest.requireActual('./calls'),
  documentPolling: jest.fn(),
  verifyPan: jest.fn(),
}));
jest.mock('./events');
jest.mock('@react-navigation/native', () => ({
  useNavigation: () => ({ isFocused: () => true }),
  useFocusEffect() {},
}));
jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/core/store/platformState', () => ({
  // With the 10 seconds of overtime, the wait ends after 55,000 ms.
  platformState: () => ({ splashStore: { bankProcessingScreenTimeout: 45_000 } }),
}));

const silence = new Promise<never>(() => {});
/**
 * Needs both `success` and a `taskId`, or `verify` would report a refusal without polling.
 */
const started: Verification = { success: true, taskId: '7' };

beforeEach(() => jest.useFakeTimers());

test.each([
  ['the details', () => silence, { state: 'refused', response: LOST_VERIFICATION }],
  ['the polls', async () => started, { state: 'too late' }],
])(
  'if the server does not respond to %s, the wait ends 10 seconds after the time limit',
  async (_to, send, outcome) => {
    jest.mocked(documentPolling).mockReturnValue(silence);
    const onOutcome = jest.fn();
    const { result } = await renderHook(() => useVerification(onOutcome));
    // `void` keeps `act` from waiting for `verify`, which never settles if `send` stays silent.
    await act(async () => void result.current.verify(send));
    await act(() => jest.advanceTimersByTimeAsync(54_000));
    expect(onOutcome).not.toHaveBeenCalled();
    // Moves the clock from 54,000 to 55,500 ms, just past the end of the wait.
    await act(() => jest.advanceTimersByTimeAsync(1_500));
    expect(onOutcome.mock.calls).toEqual([[outcome]]);
  },
);

test('a rejected PAN card leaves the typed details in the form, with the reason', async () => {
  jest.mocked(verifyPan).mockResolvedValue(started);
  jest.mocked(documentPolling).mockResolvedValue({ status: KYC_METHOD_STATUS.REJECTED, remark: 'Wrong name' });
  const panData = { name: 'Asha Rao', documentNumber: 'ABCPE1234F', dob: '1990-01-31' };
  const { result } = await renderHook(() => usePanForm({ panData, document: {} as never }));
  await act(async () => result.current.typeInto('name')('Asha R Rao'));
  await act(async () => result.current.submit());
  // One second is enough, because the first poll is sent at once and not after an interval.
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(result.current).toMatchObject({ progress: undefined, failure: 'Wrong name', form: { name: 'Asha R Rao' } });
});
