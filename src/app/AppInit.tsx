import { Provider } from 'react-redux';
import { Messages } from '@/device/Messages';
import { useAppFonts, useLanguage } from '@/platform';
import { AppContainer } from './AppContainer';
import { store } from './store';

export function AppInit() {
  const isReady = useAppFonts();
  const language = useLanguage();
  if (!isReady) return null;
  return (
    <Provider store={store}>
      <AppContainer key={language} />
      <Messages />
    </Provider>
  );
}
