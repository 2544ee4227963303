import { act, renderHook } from '@testing-library/react-native';
import { documentPolling, LOST_VERIFICATION, type Verification } from './calls';
import { useVerification } from './useVerification';

jest.mock('./calls', () => ({ ...jest.requireActual('./calls'), documentPolling: jest.fn() }));
jest.mock('@/platform/core/profile/money', () => ({ refreshMoney: jest.fn() }));
jest.mock('@/platform/core/store/platformState', () => ({
  platformState: () => ({ splashStore: { bankProcessingScreenTimeout: 45_000 } }),
}));

const silence = new Promise<never>(() => {});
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
    await act(async () => void result.current.verify(send));
    await act(() => jest.advanceTimersByTimeAsync(54_000));
    expect(onOutcome).not.toHaveBeenCalled();
    await act(() => jest.advanceTimersByTimeAsync(1_500));
    expect(onOutcome.mock.calls).toEqual([[outcome]]);
  },
);
