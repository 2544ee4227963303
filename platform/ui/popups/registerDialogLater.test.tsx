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

let route = 'Lobby';
let tellState = () => {};
const navigation = {
  isReady: () => true,
  getCurrentRoute: () => ({ name: route }),
  addListener: (_: 'state', tell: () => void) => {
    tellState = tell;
    return () => {};
  },
};

test.each([
  ['a press has asked for is given up', () => openPlatformDialog('MORE'), 'NONE'],
  ['the app opens by itself stays', () => openNotice({ type: 'MORE' }), 'MORE'],
])('a dialog that %s when the player goes elsewhere before its code is there', async (_, open, left) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.setNavigationRef({ current: navigation } as never);
  let load = () => {};
  const code = new Promise<() => React.ReactNode>((resolve) => (load = () => resolve(() => <Text>dialog</Text>)));
  registerDialogLater(platformDialogs, 'MORE', () => code);
  route = 'Lobby';
  render(
    <Provider store={store}>
      <DialogHost place={platformDialogs} />
    </Provider>,
  );
  act(open);
  expect(store.getState().dialog.type).toBe('MORE');
  route = 'MyWallet';
  act(() => tellState());
  expect(store.getState().dialog.type).toBe(left);
  await act(async () => load());
});
