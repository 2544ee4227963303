import { act, renderHook } from '@testing-library/react-native';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { type EmailStatus, getEmailStatus } from './historyCalls';
import { useEmailStatus } from './useEmailStatus';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));
jest.mock('@/platform/core/store/platformState', () => ({ platformState: () => ({ profileStore: {} }) }));
jest.mock('./historyCalls', () => ({ getEmailStatus: jest.fn() }));

const advance = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each<[string, number, number, boolean, EmailStatus | undefined]>([
  ['the response', 400, 400, false, { emailStatus: EMAIL_STATUS.notVerfied }],
  ['a failure', 400, 400, false, undefined],
  ['at most three seconds', 3_000, 60_000, true, undefined],
])('the rows wait for %s, so that a banner does not move them', async (_, waitMs, responseMs, isLate, response) => {
  jest.useFakeTimers();
  jest
    .mocked(getEmailStatus)
    .mockReturnValue(new Promise((resolve) => setTimeout(() => resolve(response), responseMs)));
  const { result } = await renderHook(useEmailStatus);
  await advance(waitMs - 100);
  expect(result.current.isAwaited).toBe(true);
  await advance(100);
  expect(result.current).toMatchObject({ isAwaited: false, isLate, ...response });
});
