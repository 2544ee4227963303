/*
 * Renders `DialogHost` beside a plain text, with a store built from the platform's own reducers,
 * and drives it by dispatched actions, notices, the back key and the clock. The store and the
 * registered dialogs are shared by the tests, while each test gets a fresh host and fake timers.
 * The small dialogs defined first each bring one difficulty: a late timer, a closing animation, a
 * back key handler or a failing render.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { type ReactNode, use, useEffect } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { onBackKey, pressBackKey } from '@/device/backKey';
import { platformReducers } from '@/platform/root/platformReducers';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { clearUserState } from '../session/atLogout';
import type { DialogProps } from './DialogGroup';
import { DialogHost } from './DialogHost';
import { DialogPresence } from './DialogPresence';
import { closeDialog, type DialogState, updateDialogState } from './dialogActions';
import { holdNotices, openNextNotice, openNotice } from './openNotice';
import { platformDialogs } from './platformDialogs';

const REWARD_MS = 3_000;

function Reward({ onClose }: DialogProps) {
  // Not cleared on unmount, so that it also runs after another dialog has replaced this one.
  useEffect(() => void setTimeout(onClose, REWARD_MS), [onClose]);
  return <Text>reward</Text>;
}

let finishAnimation = () => {};
/** A popup with a closing animation, which lasts until the test calls `finishAnimation`. */
function Sheet({ children }: { children: ReactNode }) {
  const { isLeaving, hold } = use(DialogPresence);
  // The braces keep the effect from returning the release function, which React would otherwise
  // call on unmount.
  useEffect(() => {
    finishAnimation = hold();
  }, [hold]);
  return <Text>{isLeaving ? 'closing' : children}</Text>;
}

/** A dialog that must be answered: it handles the back key itself, and stays open. */
function Question() {
  useEffect(() => onBackKey(() => true), []);
  return <Text>question</Text>;
}

function Broken(): ReactNode {
  throw new Error('broken');
}

const store = configureStore({
  reducer: platformReducers,
  middleware: (defaults) => defaults({ serializableCheck: false }),
});
const open = (dialog: DialogState) => act(() => void store.dispatch(updateDialogState(dialog)));
const notify = (dialog: DialogState) => act(() => openNotice(dialog));
const pressBack = () => {
  let isHandled = false;
  act(() => {
    isHandled = pressBackKey();
  });
  return isHandled;
};
const close = () => act(() => void store.dispatch(closeDialog()));

beforeAll(() => {
  TorvexPlatform.setStoreInstance(store);
  platformDialogs.register('MISSION_CLAIM_SUCCESS', Reward);
  platformDialogs.register('MORE', ({ data }: DialogProps<{ topic?: string }>) => <Sheet>{data.topic}</Sheet>);
  platformDialogs.register('ON_GOING_GAME_ALERT', Question);
  platformDialogs.register('PROFILE_STATS', Broken);
});
beforeEach(() => {
  jest.useFakeTimers();
  // The store outlives a test, so a dialog left open, such as `Question` after the back key test,
  // is closed before the host mounts.
  store.dispatch(closeDialog());
  render(
    <Provider store={store}>
      <Text>app</Text>
      <DialogHost group={platformDialogs} onFree={openNextNotice} />
    </Provider>,
  );
});
afterEach(() => jest.useRealTimers());

test('a newer dialog replaces the open one, whose late timer does not close the new one', () => {
  open({ type: 'MISSION_CLAIM_SUCCESS' });
  expect(screen.getByText('reward')).toBeTruthy();
  open({ type: 'MORE', data: { topic: 'money' } });
  expect(screen.queryByText('reward')).toBeNull();
  // The timer calls the `onClose` made for the first record. The store now holds another record,
  // so `close` in the host dispatches nothing.
  act(() => jest.advanceTimersByTime(REWARD_MS));
  expect(screen.getByText('money')).toBeTruthy();
});

test('a closed dialog stays mounted until its closing animation has finished', () => {
  open({ type: 'MORE', data: { topic: 'money' } });
  close();
  expect(screen.getByText('closing')).toBeTruthy();
  // `Sheet` has raised the host's hold count to 1. Its release brings the count to 0, and only
  // then does the host unmount the dialog.
  act(() => finishAnimation());
  expect(screen.queryByText('closing')).toBeNull();
});

test('the back key closes a dialog, but not one that must be answered', () => {
  open({ type: 'MISSION_CLAIM_SUCCESS' });
  expect(pressBack()).toBe(true);
  expect(screen.queryByText('reward')).toBeNull();
  expect(pressBack()).toBe(false);
  open({ type: 'ON_GOING_GAME_ALERT' });
  // Handled again, but by `Question`, whose handler is newer than the host's. The result alone
  // can't tell the two apart, so the text is checked too.
  expect(pressBack()).toBe(true);
  expect(screen.getByText('question')).toBeTruthy();
});

test('a dialog that fails to render is closed, and the app keeps working', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  open({ type: 'PROFILE_STATS', data: { type: 'CASUAL' } });
  expect(store.getState().dialog.type).toBe('NONE');
  expect(screen.getByText('app')).toBeTruthy();
  // The failed boundary was unmounted once the store had closed its dialog, so this dialog gets a
  // new boundary whose `hasFailed` is false.
  open({ type: 'MISSION_CLAIM_SUCCESS' });
  expect(screen.getByText('reward')).toBeTruthy();
});

test('notices wait for the open dialog and for each other, and are dropped at logout', async () => {
  open({ type: 'ON_GOING_GAME_ALERT' });
  notify({ type: 'MORE', data: { topic: 'first' } });
  notify({ type: 'MISSION_CLAIM_SUCCESS' });
  notify({ type: 'MORE', data: { topic: 'of the user who has left' } });
  expect(screen.getByText('question')).toBeTruthy();
  close();
  expect(screen.getByText('first')).toBeTruthy();
  close();
  // The host isn't free while the animation runs, so the second notice still waits.
  expect(screen.getByText('closing')).toBeTruthy();
  act(() => finishAnimation());
  expect(screen.getByText('reward')).toBeTruthy();
  // Must come before closing: otherwise the third notice would open as soon as the host is free.
  await clearUserState(() => {});
  close();
  expect(store.getState().dialog.type).toBe('NONE');
});

test('no notice opens while something on screen holds notices back', () => {
  open({ type: 'MORE', data: { topic: 'question' } });
  notify({ type: 'MISSION_CLAIM_SUCCESS' });
  act(() => holdNotices('a popup', true));
  close();
  act(() => finishAnimation());
  expect(screen.queryByText('reward')).toBeNull();
  // The host became free earlier and doesn't call `onFree` again, so releasing the hold must
  // itself open the waiting notice.
  act(() => holdNotices('a popup', false));
  expect(screen.getByText('reward')).toBeTruthy();
});

test('an unregistered dialog type shows nothing', () => {
  // @ts-expect-error: an unknown name does not compile.
  open({ type: 'NO_SUCH_DIALOG' });
  expect(screen.toJSON()).toMatchObject({ children: ['app'] });
});

test('registered() resolves when the last of the given dialogs has been registered', async () => {
  const onRegistered = jest.fn();
  const both = platformDialogs.registered('MORE', 'TDS_POLICY_INFO').then(onRegistered);
  // Lets pending promise callbacks run. Without it, `onRegistered` could not have been called yet
  // even if the promise had resolved too early, and the check would prove nothing.
  await Promise.resolve();
  expect(onRegistered).not.toHaveBeenCalled();
  platformDialogs.register('TDS_POLICY_INFO', Question);
  await both;
});
