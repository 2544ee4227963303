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
const mockProfile: { emailStatus?: number } = {};
jest.mock('@/platform/core/store/platformState', () => ({ platformState: () => ({ profileStore: mockProfile }) }));
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: () => ({ showTdsCertificates: true }) }));
jest.mock('./historyCalls', () => ({ getEmailStatus: jest.fn() }));

beforeEach(() => preferences.clear());

const advance = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const respondAfter = (ms: number, response?: EmailStatus) =>
  jest.mocked(getEmailStatus).mockReturnValue(new Promise((resolve) => setTimeout(() => resolve(response), ms)));

const { unknown, notVerfied, verified } = EMAIL_STATUS;
test.each([
  { when: 'the address is not verified', known: notVerfied, response: notVerfied, isShown: true },
  { when: 'the address has been verified meanwhile', known: notVerfied, response: verified, isShown: false },
  {
    when: 'the status arrives after the rows, which it would move',
    known: unknown,
    response: notVerfied,
    isShown: false,
  },
])('the banner that asks to verify the email address: $when', async ({ known, response, isShown }) => {
  jest.useFakeTimers();
  mockProfile.emailStatus = known;
  respondAfter(400, { emailStatus: response });
  const { result } = await renderHook(useEmailStatus);
  expect(result.current.hasVerifyBanner).toBe(known === notVerfied);
  await advance(400);
  expect(result.current.hasVerifyBanner).toBe(isShown);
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
