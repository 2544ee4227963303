import { Provider } from 'react-redux';
import { Messages } from '@/device/Messages';
import { NoSystemBars } from '@/device/NoSystemBars';
import { ErrorBoundary } from '@/platform';
import { store } from '@/src/core/store';
import { AppContainer } from './AppContainer';

export const AppInit = () => (
  <Provider store={store}>
    <NoSystemBars />
    <ErrorBoundary>
      <AppContainer />
    </ErrorBoundary>
    <Messages />
  </Provider>
);
