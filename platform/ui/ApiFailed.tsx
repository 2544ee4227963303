import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { onConnectionBack } from '@/device/connectionBack';
import { useAnnounced } from '@/device/screenReader';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { PageMessage } from './PageMessage';
import { troubleScene } from './troubleScene';
import { useOwnRetry } from './underNotice';
import { useIsOffline } from './useIsOffline';

interface Props {
  /** Other words for what has failed. */
  title?: string;
  isBusy?: boolean;
  onRetry: () => void;
}

/** Stands in the part of a screen that could not be fetched. Once the connection is back it tries again by itself. */
export function ApiFailed({ title = languagesJson.getValue('common', 'fetchDetailsFailed'), isBusy, onRetry }: Props) {
  const isOffline = useIsOffline();
  useOwnRetry();
  useAnnounced(title);
  const retry = useEffectEvent(onRetry);
  useEffect(() => onConnectionBack(() => retry()), []);
  return (
    <View role="alert" style={styles.panel}>
      <PageMessage
        picture={troubleScene(isOffline)}
        title={title}
        titleType={fontType.BC_18}
        text={languagesJson.getValue('common', 'clickRetry')}
        action={{ title: languagesJson.getValue('common', 'retry'), isBusy, onPress: onRetry }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', flexGrow: 1, gap: normalize(8), justifyContent: 'center', padding: normalize(24) },
});
