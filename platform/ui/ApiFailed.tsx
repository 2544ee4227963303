import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { retryOnReturn } from '@/device/retryOnReturn';
import { useAnnounced } from '@/device/screenReader';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { errorScene } from './errorScene';
import { useHideNetworkNoticeRetry } from './networkNotice';
import { PageMessage } from './PageMessage';
import { useIsOffline } from './useIsOffline';

interface Props {
  /** Replaces the default message. */
  title?: string;
  /** Replaces "Retry" on the button, and omits the hint that refers to it. */
  retryTitle?: string;
  isBusy?: boolean;
  onRetry: () => void;
}

/** Shown in place of a part of the screen that failed to load. Retries automatically when the connection returns. */
export function ApiFailed({
  title = languagesJson.getValue('common', 'fetchDetailsFailed'),
  retryTitle,
  isBusy,
  onRetry,
}: Props) {
  const isOffline = useIsOffline();
  // There would be two buttons to retry.
  useHideNetworkNoticeRetry();
  useAnnounced(title);
  const retry = useEffectEvent(onRetry);
  useEffect(() => retryOnReturn(() => retry()), []);
  return (
    <View role="alert" style={styles.panel}>
      <PageMessage
        picture={errorScene(isOffline)}
        title={title}
        titleType={fontType.BC_18}
        text={retryTitle ? undefined : languagesJson.getValue('common', 'clickRetry')}
        action={{ title: retryTitle ?? languagesJson.getValue('common', 'retry'), isBusy, onPress: onRetry }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', flexGrow: 1, gap: normalize(8), justifyContent: 'center', padding: normalize(24) },
});
