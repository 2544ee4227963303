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
import { registerDialogLater } from './registerDialogLater';

/** The open screen, after those that it lies in. */
let open = ['Home'];
const stateOf = ([name, ...inner]: string[]): object | undefined =>
  name === undefined ? undefined : { index: 0, routes: [{ name, state: stateOf(inner) }] };
let tellState = () => {};
const navigation = {
  isReady: () => true,
  getCurrentRoute: () => ({ name: open.at(-1) }),
  getRootState: () => stateOf(open),
  addListener: (_: 'state', tell: () => void) => {
    tellState = tell;
    return () => {};
  },
};

const press = () => openPlatformDialog('MORE');
const notice = () => openNotice({ type: 'MORE' });

test.each([
  ['a press has asked for is given up', 'the player goes elsewhere', press, ['MyWallet'], 'NONE'],
  ['a press has asked for stays', "Home's tabs come", press, ['Home', 'Lobby'], 'MORE'],
  ['the app opens by itself stays', 'the player goes elsewhere', notice, ['MyWallet'], 'MORE'],
])('a dialog that %s when %s before its code is there', async (_what, _when, ask, next, left) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.setNavigationRef({ current: navigation } as never);
  let load = () => {};
  const code = new Promise<() => React.ReactNode>((resolve) => (load = () => resolve(() => <Text>dialog</Text>)));
  registerDialogLater(platformDialogs, 'MORE', () => code);
  open = ['Home'];
  render(
    <Provider store={store}>
      <DialogHost place={platformDialogs} />
    </Provider>,
  );
  act(ask);
  expect(store.getState().dialog.type).toBe('MORE');
  open = next;
  act(() => tellState());
  expect(store.getState().dialog.type).toBe(left);
  await act(async () => load());
});
