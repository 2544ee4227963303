import { act, renderHook } from '@testing-library/react-native';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { type EmailStatus, getEmailStatus } from './historyCalls';
import { useEmailStatus } from './useEmailStatus';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));
jest.mock('@/platform/core/store/platformState', () => ({ platformState: () => ({ profileStore: {} }) }));
jest.mock('./historyCalls', () => ({ getEmailStatus: jest.fn() }));

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each<[string, number, number, boolean, EmailStatus | undefined]>([
  ['the response', 400, 400, false, { emailStatus: EMAIL_STATUS.notVerfied }],
  ['a failure', 400, 400, false, undefined],
  ['three seconds', 3_000, 60_000, true, undefined],
])('the rows wait for %s, so that a banner does not move them', async (_, shownAfter, after, isLate, answer) => {
  jest.useFakeTimers();
  jest.mocked(getEmailStatus).mockReturnValue(new Promise((resolve) => setTimeout(() => resolve(answer), after)));
  const { result } = await renderHook(useEmailStatus);
  await pass(shownAfter - 100);
  expect(result.current.isAwaited).toBe(true);
  await pass(100);
  expect(result.current).toMatchObject({ isAwaited: false, isLate, ...answer });
});
