import { act, renderHook } from '@testing-library/react-native';
import { preferences } from '@/device/storage';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { type EmailStatus, getEmailStatus } from './historyCalls';
import { useEmailStatus } from './useEmailStatus';

const mockIsFocused = jest.fn(() => true);
jest.mock('@react-navigation/native', () => ({
  useFocusEffect: require('react').useEffect,
  useIsFocused: () => mockIsFocused(),
}));
jest.mock('@/platform/core/store/platformState', () => ({ platformState: () => ({ profileStore: {} }) }));
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: () => ({ showTdsCertificates: true }) }));
jest.mock('./historyCalls', () => ({ getEmailStatus: jest.fn() }));

beforeEach(() => preferences.clear());

const advance = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const respondAfter = (ms: number, response?: EmailStatus) =>
  jest.mocked(getEmailStatus).mockReturnValue(new Promise((resolve) => setTimeout(() => resolve(response), ms)));

interface Case {
  end: string;
  /** When the request ends. Without a response, it fails. */
  responseMs: number;
  response?: EmailStatus;
  listWaitMs: number;
  isLate: boolean;
}

// The response decides whether a banner above the list asks the player to verify the address.
test.each<Case>([
  {
    end: 'the response arrives',
    responseMs: 400,
    response: { emailStatus: EMAIL_STATUS.notVerfied },
    listWaitMs: 400,
    isLate: false,
  },
  { end: 'the request fails', responseMs: 400, listWaitMs: 400, isLate: false },
  { end: 'three seconds have passed', responseMs: 60_000, listWaitMs: 3_000, isLate: true },
])('the list of transactions waits until $end, so that no banner moves it later', async (testCase) => {
  const { responseMs, response, listWaitMs, isLate } = testCase;
  jest.useFakeTimers();
  respondAfter(responseMs, response);
  const { result } = await renderHook(useEmailStatus);
  await advance(listWaitMs - 100);
  expect(result.current.isAwaited).toBe(true);
  await advance(100);
  expect(result.current).toMatchObject({ isAwaited: false, isLate, ...response });
});

test('the icon for reports is not introduced to a player who has pressed it before the response', async () => {
  jest.useFakeTimers();
  respondAfter(400, { emailStatus: EMAIL_STATUS.verified });
  const { result } = await renderHook(useEmailStatus);
  act(() => result.current.closeIntro());
  await advance(400);
  expect(result.current.isIntroShown).toBe(false);
});

test('the icon for reports is not introduced over another screen, but when the player returns', async () => {
  jest.useFakeTimers();
  respondAfter(400, { emailStatus: EMAIL_STATUS.verified });
  mockIsFocused.mockReturnValue(false);
  const { result, rerender } = await renderHook(useEmailStatus);
  await advance(400);
  expect(result.current.isIntroShown).toBe(false);
  mockIsFocused.mockReturnValue(true);
  await rerender({});
  expect(result.current.isIntroShown).toBe(true);
});
