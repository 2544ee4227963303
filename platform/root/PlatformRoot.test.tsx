import { configureStore } from '@reduxjs/toolkit';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { EMAIL_STATUS } from '@/platform/core/constants';
import { fetchHamburgerProfileDataAction } from '@/platform/core/profile/profileActions';
import { hamburgerProfileFetched } from '@/platform/core/profile/profileResults';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { PlatformComponent } from './PlatformRoot';
import { platformReducers } from './platformReducers';

const mockReturnListeners: (() => void)[] = [];
jest.mock('@/device/longAbsence', () => ({
  onLongAbsence: (listener: () => void) => void mockReturnListeners.push(listener),
}));

test('the number of missions loads again when the player returns, as some missions start again each day', async () => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store);
  store.dispatch(startSessionSucceed({ data: { loggedInUserId: 7, sid: 's7' } }));
  store.dispatch(hamburgerProfileFetched({ emailStatus: EMAIL_STATUS.verified, activeMissions: 0 }));
  const dispatch = jest.spyOn(store, 'dispatch');
  await render(
    <Provider store={store}>
      <PlatformComponent />
    </Provider>,
  );
  dispatch.mockClear();
  for (const returnToApp of mockReturnListeners) returnToApp();
  expect(dispatch).toHaveBeenCalledWith(fetchHamburgerProfileDataAction());
});
