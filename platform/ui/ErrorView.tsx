import { LinearGradient } from 'expo-linear-gradient';
import { useAnnounced } from '@/device/screenReader';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { fontType } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { errorScene } from './errorScene';
import { useHideNoticeRetry } from './networkNotice';
import { messagePage, PageMessage } from './PageMessage';
import { useIsOffline } from './useIsOffline';

interface Props {
  /** Whether the message blames the connection instead of the server. By default, the device's connection decides. */
  isOffline?: boolean;
  isBusy?: boolean;
  /** Leaves the background of the page visible, because only a part of the page has failed. */
  isPartOfPage?: boolean;
  onRetry: () => void;
}

const TRANSPARENT = ['transparent', 'transparent'] as const;

/** Shown in place of content that failed to load, with the reason and a retry button. */
export function ErrorView({ isOffline: offlineProp, isBusy, isPartOfPage, onRetry }: Props) {
  const isDeviceOffline = useIsOffline();
  useHideNoticeRetry();
  const isOffline = offlineProp ?? isDeviceOffline;
  const title = isOffline
    ? languagesJson.getValue('noInternet', 'title')
    : languagesJson.getValue('errorMessage', 'error');
  const advice = isOffline
    ? languagesJson.getValue('noInternet', 'description')
    : languagesJson.getValue('errorMessage', 'serverTrouble');
  useAnnounced(title);
  return (
    <LinearGradient colors={isPartOfPage ? TRANSPARENT : GRADIENTS.loginScreenBg} style={messagePage} role="alert">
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
