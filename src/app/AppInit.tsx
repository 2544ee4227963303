import { Provider } from 'react-redux';
import { Messages } from '@/device/Messages';
import { NoSystemBars } from '@/device/NoSystemBars';
import { ErrorBoundary } from '@/platform';
import { AppContainer } from './AppContainer';
import { store } from './store';

export const AppInit = () => (
  <Provider store={store}>
    <NoSystemBars />
    <ErrorBoundary>
      <AppContainer />
    </ErrorBoundary>
    <Messages />
  </Provider>
);
