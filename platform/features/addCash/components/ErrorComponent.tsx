import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { retryOnReturn } from '@/device/retryOnReturn';
import { useAnnounced } from '@/device/screenReader';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

/** Shown in place of a part of add cash that failed to load. Retries automatically when the connection returns. */
export function ErrorComponent({ msg, onRetry }: { msg: string; onRetry: () => void }) {
  useAnnounced(msg);
  const retry = useEffectEvent(onRetry);
  useEffect(() => retryOnReturn(() => retry()), []);
  return (
    <View role="alert" style={styles.column}>
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
        {msg}
      </TXText>
      <OpacitySurface onPress={onRetry} style={styles.button}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
          {languagesJson.getValue('noInternet', 'retry')}
        </TXText>
      </OpacitySurface>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: normalize(16), paddingTop: normalize(40) },
  text: { textAlign: 'center' },
  button: {
    borderColor: THEME.faintText,
    borderRadius: normalize(14),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(32),
  },
});
