import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { useAnnounced } from '@/device/screenReader';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { errorScene } from './errorScene';
import { useHideNetworkNoticeRetry } from './networkNotice';
import { messagePage, PageMessage } from './PageMessage';
import { useIsOffline } from './useIsOffline';

interface Props {
  /** Whether the message blames the connection instead of the server. By default, the device's connection decides. */
  isOffline?: boolean;
  isBusy?: boolean;
  /** Only a part of the page has failed: omits the picture and the gradient, so that "Retry" fits below the rest. */
  isPartOfPage?: boolean;
  onRetry: () => void;
}

const TRANSPARENT = ['transparent', 'transparent'] as const;

/** Shown in place of a page, or most of one, that failed to load. For a list or a smaller part, use `ApiFailed`. */
export function ErrorView({ isOffline: offlineProp, isBusy, isPartOfPage, onRetry }: Props) {
  const isDeviceOffline = useIsOffline();
  useHideNetworkNoticeRetry();
  const isOffline = offlineProp ?? isDeviceOffline;
  const title = isOffline
    ? languagesJson.getValue('noInternet', 'title')
    : languagesJson.getValue('errorMessage', 'error');
  const advice = isOffline
    ? languagesJson.getValue('noInternet', 'description')
    : languagesJson.getValue('errorMessage', 'serverTrouble');
  useAnnounced(title);
  return (
    <LinearGradient
      role="alert"
      colors={isPartOfPage ? TRANSPARENT : GRADIENTS.loginScreenBg}
      style={[messagePage, isPartOfPage && styles.part]}
    >
      <PageMessage
        picture={isPartOfPage ? undefined : errorScene(isOffline)}
        title={title}
        titleType={fontType.BC_20}
        text={advice}
        action={{ title: languagesJson.getValue('noInternet', 'retry'), isBusy, onPress: onRetry }}
      />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({ part: { paddingTop: normalize(16) } });
