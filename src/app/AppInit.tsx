import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { Messages } from '@/device/Messages';
import { ErrorBoundary } from '@/platform';
import { AppContainer } from './AppContainer';
import { store } from './store';

export const AppInit = () => (
  <Provider store={store}>
    <StatusBar hidden translucent />
    <ErrorBoundary>
      <AppContainer />
    </ErrorBoundary>
    <Messages />
  </Provider>
);
