import { configureStore } from '@reduxjs/toolkit';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { appUpdateConfigFetched } from '@/platform/core/settings/settingsResults';
import { platformReducers } from '@/platform/root/platformReducers';
import { holdStoreUpdate, stateChangeHandler } from './stateChangeHandler';

const mockNavigate = jest.fn();
jest.mock('@/platform/core/navigation', () => ({
  currentRoute: () => 'Lobby',
  navigate: (route: string) => mockNavigate(route),
}));
jest.mock('@/device/deviceInfo', () => ({ deviceInfo: () => ({ versionName: '1.0' }) }));

test('a mandatory update from an app store waits while a match may open', () => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.initialize({ appType: 'CASUAL', urls: { IS_PLAYSTORE_APP: true } as never });
  TorvexPlatform.setStoreInstance(store);
  store.dispatch(appUpdateConfigFetched({ updateConfig: { playstoreData: { immediateUpdateMinVersion: '1.1' } } }));
  holdStoreUpdate(true);
  stateChangeHandler();
  expect(mockNavigate).not.toHaveBeenCalled();
  holdStoreUpdate(false);
  expect(mockNavigate).toHaveBeenCalledWith('immediateinappupdate');
});
