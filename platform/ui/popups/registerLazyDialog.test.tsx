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
let screenPath = ['Home'];
const navigationState = ([name, ...inner]: string[]): object | undefined =>
  name === undefined ? undefined : { index: 0, routes: [{ name, state: navigationState(inner) }] };
let emitState = () => {};
const navigation = {
  isReady: () => true,
  getCurrentRoute: () => ({ name: screenPath.at(-1) }),
  getRootState: () => navigationState(screenPath),
  addListener: (_: 'state', listener: () => void) => {
    emitState = listener;
    return () => {};
  },
};

const openByTap = () => openPlatformDialog('MORE');
const openAutomatically = () => openNotice({ type: 'MORE' });

test.each([
  // Home's tabs load later than Home. A player who is then in the tab "Lobby" has not left Home.
  ['was opened by a tap is closed', 'the player leaves the screen', openByTap, ['MyWallet'], 'NONE'],
  ['was opened by a tap stays open', "Home's tabs appear", openByTap, ['Home', 'Lobby'], 'MORE'],
  ['was opened automatically stays open', 'the player leaves the screen', openAutomatically, ['MyWallet'], 'MORE'],
])('a dialog that %s if %s before its code has loaded', async (_what, _when, openDialog, nextPath, typeAfterwards) => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.setNavigationRef({ current: navigation } as never);
  let finishLoading = () => {};
  const code = new Promise<() => React.ReactNode>((resolve) => {
    finishLoading = () => resolve(() => <Text>dialog</Text>);
  });
  registerLazyDialog(platformDialogs, 'MORE', () => code);
  screenPath = ['Home'];
  render(
    <Provider store={store}>
      <DialogHost group={platformDialogs} />
    </Provider>,
  );
  act(openDialog);
  expect(store.getState().dialog.type).toBe('MORE');
  screenPath = nextPath;
  act(() => emitState());
  expect(store.getState().dialog.type).toBe(typeAfterwards);
  await act(async () => finishLoading());
});
