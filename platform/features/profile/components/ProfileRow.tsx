import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  icon?: ReactNode;
  title?: string;
  subtitle?: string;
  status?: { text: string; color: string };
  /** What a tap does, such as "Verify". Shown below the texts. */
  action?: string;
  /** Shows `action` as a green button, beside the texts. */
  isMain?: boolean;
  onPress: () => void;
}

/** A row of the profile that opens another screen, such as "Choose Language" or a pending verification. */
export const ProfileRow = ({ icon, title, subtitle, status, action, isMain, onPress }: Props) => (
  <OpacitySurface
    aria-label={[action, title, status?.text, subtitle].filter(Boolean).join(': ')}
    onPress={onPress}
    style={styles.row}
  >
    {icon}
    <View style={styles.texts}>
      <View style={styles.title}>
        <TXText type={fontType.BC_13} style={styles.titleText}>
          {title}
        </TXText>
        {/* 26 is the opacity in hexadecimal: 15 %. */}
        {status && (
          <View style={[styles.chip, { backgroundColor: `${status.color}26` }]}>
            <TXText type={fontType.BC_11} weight={FONTS.semiBold} color={status.color}>
              {status.text}
            </TXText>
          </View>
        )}
      </View>
      {subtitle ? (
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {subtitle}
        </TXText>
      ) : null}
      {action && !isMain && (
        <TXText type={fontType.BC_13} weight={FONTS.semiBold} color={THEME.success}>
          {action}
        </TXText>
      )}
    </View>
    {isMain ? (
      <View style={styles.button}>
        <GradientFill colors={THEME.mainAction} />
        <TXText type={fontType.BC_12} weight={FONTS.semiBold} style={[styles.buttonText, labelShadow]}>
          {action}
        </TXText>
        <Icon name="caret-right" size={normalize(12)} />
      </View>
    ) : (
      <Icon name="caret-right" size={normalize(16)} color={action ? THEME.success : THEME.supportingText} />
    )}
  </OpacitySurface>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
  texts: { flex: 1 },
  title: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: normalize(8) },
  titleText: { flexShrink: 1 },
  button: {
    alignItems: 'center',
    borderRadius: normalize(10),
    flexDirection: 'row',
    gap: normalize(4),
    maxWidth: '40%',
    minHeight: normalize(36),
    overflow: 'hidden',
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(4),
  },
  buttonText: { flexShrink: 1, textAlign: 'center' },
  chip: {
    borderRadius: normalize(11),
    height: normalize(22),
    justifyContent: 'center',
    paddingHorizontal: normalize(8),
  },
});
