import { LinearGradient } from 'expo-linear-gradient';
import { useAnnounced } from '@/device/screenReader';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { fontType } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { errorScene } from './errorScene';
import { useOwnRetry } from './networkNotice';
import { messagePage, PageMessage } from './PageMessage';
import { useIsOffline } from './useIsOffline';

interface Props {
  /** The device's connection state by default. If online, the message blames the app or the server. */
  isOffline?: boolean;
  isBusy?: boolean;
  /** Only a part of the page has failed, so its background stays visible. */
  isPart?: boolean;
  onRetry: () => void;
}

const NO_COLORS = ['transparent', 'transparent'] as const;

/** Shown in place of content that failed to load, with the reason and a retry button. */
export function ErrorView({ isOffline: offlineProp, isBusy, isPart, onRetry }: Props) {
  const hasNoNetwork = useIsOffline();
  useOwnRetry();
  const isOffline = offlineProp ?? hasNoNetwork;
  const title = isOffline
    ? languagesJson.getValue('noInternet', 'title')
    : languagesJson.getValue('errorMessage', 'error');
  const advice = isOffline
    ? languagesJson.getValue('noInternet', 'description')
    : languagesJson.getValue('errorMessage', 'serverTrouble');
  useAnnounced(title);
  return (
    <LinearGradient colors={isPart ? NO_COLORS : GRADIENTS.loginScreenBg} style={messagePage} role="alert">
      <PageMessage
        picture={errorScene(isOffline)}
        title={title}
        titleType={fontType.BC_20}
        text={advice}
        action={{ title: languagesJson.getValue('noInternet', 'retry'), isBusy, onPress: onRetry }}
      />
    </LinearGradient>
  );
}
