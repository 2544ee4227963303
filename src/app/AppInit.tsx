import { Provider } from 'react-redux';
import { MessageLayer } from '@/device/MessageLayer';
import { NoSystemBars } from '@/device/NoSystemBars';
import { PaymentPage } from '@/device/PaymentPage';
import { SplashLayer } from '@/device/SplashLayer';
import { ErrorBoundary } from '@/platform';
import { store } from '@/src/core/store';
import { AppContainer } from './AppContainer';

/** The app's screens, and the layers that can cover them: payment pages, messages, and a splash screen for restarts. */
export const AppInit = () => (
  <Provider store={store}>
    <NoSystemBars />
    <ErrorBoundary>
      <AppContainer />
    </ErrorBoundary>
    <PaymentPage />
    <MessageLayer />
    <SplashLayer />
  </Provider>
);
