import { configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { type ReactNode, use, useEffect } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { onBackKey, pressBackKey } from '@/device/backKey';
import { platformReducers } from '@/platform/root/platformReducers';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { forgetUser } from '../session/atLogout';
import { DialogHost } from './DialogHost';
import type { DialogProps } from './DialogPlace';
import { DialogPresence } from './DialogPresence';
import { closeDialog, type DialogState, updateDialogState } from './dialogActions';
import { holdNotices, openNextNotice, openNotice } from './openNotice';
import { platformDialogs } from './platformDialogs';

const REWARD_MS = 3_000;

function Reward({ onClose }: DialogProps) {
  // Its timer outlives it, as a careless one would.
  useEffect(() => void setTimeout(onClose, REWARD_MS), [onClose]);
  return <Text>reward</Text>;
}

let endClosing = () => {};
function Sheet({ children }: { children: ReactNode }) {
  const { isLeaving, hold } = use(DialogPresence);
  useEffect(() => {
    endClosing = hold();
  }, [hold]);
  return <Text>{isLeaving ? 'closing' : children}</Text>;
}

/** It has to be answered. */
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
  let isTaken = false;
  act(() => {
    isTaken = pressBackKey();
  });
  return isTaken;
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
  store.dispatch(closeDialog());
  render(
    <Provider store={store}>
      <Text>app</Text>
      <DialogHost place={platformDialogs} onFree={openNextNotice} />
    </Provider>,
  );
});
afterEach(() => jest.useRealTimers());

test('a newer dialog replaces the open one, whose late timer does not close it', () => {
  open({ type: 'MISSION_CLAIM_SUCCESS' });
  expect(screen.getByText('reward')).toBeTruthy();
  open({ type: 'MORE', data: { topic: 'money' } });
  expect(screen.queryByText('reward')).toBeNull();
  act(() => jest.advanceTimersByTime(REWARD_MS));
  expect(screen.getByText('money')).toBeTruthy();
});

test('a closed dialog stays until its popup has played its closing', () => {
  open({ type: 'MORE', data: { topic: 'money' } });
  close();
  expect(screen.getByText('closing')).toBeTruthy();
  act(() => endClosing());
  expect(screen.queryByText('closing')).toBeNull();
});

test('the back key closes a dialog, but not one that has to be answered', () => {
  open({ type: 'MISSION_CLAIM_SUCCESS' });
  expect(pressBack()).toBe(true);
  expect(screen.queryByText('reward')).toBeNull();
  expect(pressBack()).toBe(false);
  open({ type: 'ON_GOING_GAME_ALERT' });
  expect(pressBack()).toBe(true);
  expect(screen.getByText('question')).toBeTruthy();
});

test('a dialog that cannot be drawn closes, and the app stays', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  open({ type: 'PROFILE_STATS', data: { type: 'CASUAL' } });
  expect(store.getState().dialog.type).toBe('NONE');
  expect(screen.getByText('app')).toBeTruthy();
  open({ type: 'MISSION_CLAIM_SUCCESS' });
  expect(screen.getByText('reward')).toBeTruthy();
});

test('notices wait for the open dialog and for each other, and end with the session', async () => {
  open({ type: 'ON_GOING_GAME_ALERT' });
  notify({ type: 'MORE', data: { topic: 'first' } });
  notify({ type: 'MISSION_CLAIM_SUCCESS' });
  notify({ type: 'MORE', data: { topic: 'of the user who has left' } });
  expect(screen.getByText('question')).toBeTruthy();
  close();
  expect(screen.getByText('first')).toBeTruthy();
  close();
  expect(screen.getByText('closing')).toBeTruthy();
  act(() => endClosing());
  expect(screen.getByText('reward')).toBeTruthy();
  await forgetUser(() => {});
  close();
  expect(store.getState().dialog.type).toBe('NONE');
});

test('no notice comes up while the player must not be disturbed', () => {
  open({ type: 'MORE', data: { topic: 'question' } });
  notify({ type: 'MISSION_CLAIM_SUCCESS' });
  act(() => holdNotices('match', true));
  close();
  act(() => endClosing());
  expect(screen.queryByText('reward')).toBeNull();
  act(() => holdNotices('match', false));
  expect(screen.getByText('reward')).toBeTruthy();
});

test('a type that nobody has registered shows nothing', () => {
  // @ts-expect-error: a misspelt name does not compile.
  open({ type: 'INSTANT_ADDRESS_VERICATION' });
  expect(screen.toJSON()).toMatchObject({ children: ['app'] });
});

test('who waits for dialogs that come late hears when the last one is there', async () => {
  const told = jest.fn();
  const both = platformDialogs.registered('MORE', 'TDS_POLICY_INFO').then(told);
  await Promise.resolve();
  expect(told).not.toHaveBeenCalled();
  platformDialogs.register('TDS_POLICY_INFO', Question);
  await both;
});
