import { LinearGradient } from 'expo-linear-gradient';
import { useAnnounced } from '@/device/screenReader';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { fontType } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { messagePage, PageMessage } from './PageMessage';
import { troubleScene } from './troubleScene';
import { useOwnRetry } from './underNotice';
import { useIsOffline } from './useIsOffline';

interface Props {
  /** The phone's own word when not given. While there is a connection, the app or a server has failed. */
  isOffline?: boolean;
  isBusy?: boolean;
  /** Only a part of the page has failed: its background stays. */
  isPart?: boolean;
  onRetry: () => void;
}

const NO_COLORS = ['transparent', 'transparent'] as const;

/** Stands in place of what cannot be shown, and says what is wrong and what to do. */
export function Trouble({ isOffline: given, isBusy, isPart, onRetry }: Props) {
  const hasNoNetwork = useIsOffline();
  useOwnRetry();
  const isOffline = given ?? hasNoNetwork;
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
        picture={troubleScene(isOffline)}
        title={title}
        titleType={fontType.BC_20}
        text={advice}
        action={{ title: languagesJson.getValue('noInternet', 'retry'), isBusy, onPress: onRetry }}
      />
    </LinearGradient>
  );
}
