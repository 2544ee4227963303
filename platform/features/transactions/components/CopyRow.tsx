import { StyleSheet, View } from 'react-native';
import { copyText } from '@/device/clipboard';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { showMessageHandler, snackbarMessageLength } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  label: string;
  value?: string | number;
  /** Shown before the value, but not copied. */
  prefix?: string;
  /** Shown once the value is copied. */
  message: string;
}

/** A reference number with a button that copies it, as customer support may ask for it. */
export function CopyRow({ label, value, prefix = '', message }: Props) {
  if (!value) return null;
  const copy = async () => {
    if (!(await copyText(String(value)))) return;
    const duration = snackbarMessageLength.LENGT_SHORT;
    showMessageHandler({ title: message, duration, bgColor: COLORS.messageSuccess });
  };
  return (
    <View style={styles.row}>
      <TXText type={fontType.BC_13} color={THEME.supportingText}>
        {label}
      </TXText>
      <OpacitySurface
        aria-label={`${languagesJson.getValue('referAndEarn', 'copy')} ${label} ${value}`}
        onPress={() => void copy()}
        style={styles.value}
      >
        <TXText type={fontType.BC_13} style={styles.text}>
          {prefix}
          {value}
        </TXText>
        <MoreIcon name="copy" size={normalize(16)} color={THEME.supportingText} />
      </OpacitySurface>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
  value: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: normalize(8), minHeight: 48 },
  text: { flexShrink: 1, textAlign: 'right' },
});
