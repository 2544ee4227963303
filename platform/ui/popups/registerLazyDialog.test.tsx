import { configureStore } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { DialogHost } from '@/platform/core/dialogs/DialogHost';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { platformDialogs } from '@/platform/core/dialogs/platformDialogs';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { registerLazyDialog } from './registerLazyDialog';

/** The current screen, preceded by the navigators that contain it. */
let open = ['Home'];
const stateOf = ([name, ...inner]: string[]): object | undefined =>
  name === undefined ? undefined : { index: 0, routes: [{ name, state: stateOf(inner) }] };
let emitState = () => {};
const navigation = {
  isReady: () => true,
  getCurrentRoute: () => ({ name: open.at(-1) }),
  getRootState: () => stateOf(open),
  addListener: (_: 'state', listener: () => void) => {
    emitState = listener;
    return () => {};
  },
};

const press = () => openPlatformDialog('MORE');
const notice = () => openNotice({ type: 'MORE' });

test.each([
  ['was opened by a tap is closed', 'the player leaves the screen', press, ['MyWallet'], 'NONE'],
  ['was opened by a tap stays open', "Home's tabs appear", press, ['Home', 'Lobby'], 'MORE'],
  ['was opened automatically stays open', 'the player leaves the screen', notice, ['MyWallet'], 'MORE'],
])('a dialog that %s if %s before its code has loaded', async (_what, _when, openDialog, next, left) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.setNavigationRef({ current: navigation } as never);
  let load = () => {};
  const code = new Promise<() => React.ReactNode>((resolve) => (load = () => resolve(() => <Text>dialog</Text>)));
  registerLazyDialog(platformDialogs, 'MORE', () => code);
  open = ['Home'];
  render(
    <Provider store={store}>
      <DialogHost place={platformDialogs} />
    </Provider>,
  );
  act(openDialog);
  expect(store.getState().dialog.type).toBe('MORE');
  open = next;
  act(() => emitState());
  expect(store.getState().dialog.type).toBe(left);
  await act(async () => load());
});
