import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { SESSION_STATUS } from '@/platform';
import { store } from '@/src/core/store';
import { useFirstScreen } from './useFirstScreen';
import type { Session } from './useSession';

let mockSession: Session;
jest.mock('./useSession', () => ({ useSession: () => ({ session: mockSession, retry: jest.fn() }) }));
// What the first screen needs is still loading.
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  firstLanguage: new Promise(() => {}),
  preloadLogin: () => new Promise(() => {}),
  useAppFonts: () => false,
}));

const wrapper = ({ children }: PropsWithChildren) => createElement(Provider, { store, children });

test('a slow server is only reported as an error after 12 seconds', () => {
  jest.useFakeTimers();
  mockSession = { state: 'asking', attempt: 0 };
  const { result } = renderHook(() => useFirstScreen(true), { wrapper });
  act(() => jest.advanceTimersByTime(11_000));
  expect(result.current.state).toBe('waiting');
  act(() => jest.advanceTimersByTime(2_000));
  expect(result.current).toMatchObject({ state: 'error', isBusy: false });
});

test('once the server has responded after an error, the error screen stays until the first screen opens', () => {
  mockSession = { state: 'unreachable', attempt: 0 };
  const { result, rerender } = renderHook(() => useFirstScreen(true), { wrapper });
  expect(result.current).toMatchObject({ state: 'error', isBusy: false });
  mockSession = { state: 'known', status: SESSION_STATUS.success };
  rerender({});
  expect(result.current).toMatchObject({ state: 'error', isBusy: true });
});
