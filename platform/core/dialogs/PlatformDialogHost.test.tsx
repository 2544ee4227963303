/*
 * Checks `ModalPopup` against a store that holds nothing but the dialog slice: a replacement, a
 * closing animation and a type without a component. Opening and closing go through the store, and
 * each test starts from a closed dialog, a new render and fake timers.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { type ReactNode, use, useEffect } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { DialogPresence } from './DialogPresence';
import { dialogReducer } from './dialog';
import { closeDialog, updateDialogState } from './dialogActions';
import { ModalPopup } from './PlatformDialogHost';
import { PlatformModalType } from './PlatformModalType';
import { type DialogProps, registerDialog } from './registerDialog';

const REWARD_MS = 3_000;

function Reward({ onClose }: DialogProps) {
  // Its timer outlives it, as a careless one would.
  useEffect(() => void setTimeout(onClose, REWARD_MS), [onClose]);
  return <Text>reward</Text>;
}

let endClosing = () => {};
function Sheet({ children }: { children: ReactNode }) {
  const { isLeaving, hold } = use(DialogPresence);
  // Takes the hold once per mount, as `hold` keeps its identity, and doesn't hand the release to
  // React as a cleanup.
  useEffect(() => {
    endClosing = hold();
  }, [hold]);
  return <Text>{isLeaving ? 'closing' : children}</Text>;
}

const store = configureStore({
  reducer: combineReducers({ dialog: dialogReducer }),
  middleware: (defaults) => defaults({ serializableCheck: false }),
});
const open = (type: string, data?: Record<string, unknown>) =>
  act(() => void store.dispatch(updateDialogState({ type, data })));

beforeEach(() => {
  jest.useFakeTimers();
  registerDialog(PlatformModalType.MISSION_CLAIM_SUCCESS, Reward);
  registerDialog(PlatformModalType.HELP, ({ data }: DialogProps<{ topic?: string }>) => <Sheet>{data.topic}</Sheet>);
  store.dispatch(closeDialog());
  render(
    <Provider store={store}>
      <ModalPopup />
    </Provider>,
  );
});
afterEach(() => jest.useRealTimers());

test('a newer dialog replaces the open one, whose late timer does not close it', async () => {
  await open(PlatformModalType.MISSION_CLAIM_SUCCESS);
  expect(screen.getByText('reward')).toBeTruthy();
  await open(PlatformModalType.HELP, { topic: 'money' });
  expect(screen.queryByText('reward')).toBeNull();
  // The old `onClose` still refers to the first dialog object. The store holds the second, so it
  // returns without dispatching.
  act(() => jest.advanceTimersByTime(REWARD_MS));
  expect(screen.getByText('money')).toBeTruthy();
});

test('a closed dialog stays until its popup has played its closing', async () => {
  await open(PlatformModalType.HELP, { topic: 'money' });
  act(() => void store.dispatch(closeDialog()));
  expect(screen.getByText('closing')).toBeTruthy();
  // The hold count falls from 1 to 0, which lets `ModalPopup` forget the closed dialog.
  act(() => endClosing());
  expect(screen.queryByText('closing')).toBeNull();
});

test('a type that nobody has registered shows nothing', async () => {
  await open('INSTANT_ADDRESS_VERICATION');
  // `dialogOf` finds no component, so `ModalPopup` returns null before it draws the frame.
  expect(screen.toJSON()).toBeNull();
});
