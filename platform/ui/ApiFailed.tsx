import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { onConnectionBack } from '@/device/connectionBack';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from './Icon';
import { MainButton } from './MainButton';

interface Props {
  /** Other words for what has failed. */
  title?: string;
  onRetry: () => void;
}

/** Stands in the part of a screen that could not be fetched. Once the connection is back it tries again by itself. */
export function ApiFailed({ title = languagesJson.getValue('common', 'fetchDetailsFailed'), onRetry }: Props) {
  const retry = useEffectEvent(onRetry);
  useEffect(() => onConnectionBack(() => retry()), []);
  return (
    <View role="alert" style={styles.panel}>
      <Icon name="warning" size={normalize(48)} color={THEME.notice} />
      <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.text}>
        {title}
      </TXText>
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
        {languagesJson.getValue('common', 'clickRetry')}
      </TXText>
      <MainButton title={languagesJson.getValue('common', 'retry')} onPress={onRetry} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', flexGrow: 1, gap: normalize(8), justifyContent: 'center', padding: normalize(32) },
  text: { textAlign: 'center' },
  button: { marginTop: normalize(12) },
});
