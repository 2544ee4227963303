import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Image } from '../Image';
import { RippleSurface } from '../RippleSurface';

interface Props {
  label: string;
  leftIcon?: ImageSourcePropType;
  /** Makes the whole row a button. */
  onPress?: () => void;
  /** The row's content after the icon. */
  children: ReactNode;
  /** Shown below the row. */
  notes?: ReactNode;
}

/** A label above a framed row. `LabelInput`, `LabelInputButton` and `LabelInputFile` put their content in it. */
export function LabelledRow({ label, leftIcon, onPress, children, notes }: Props) {
  const content = (
    <>
      {leftIcon && <Image aria-hidden source={leftIcon} resizeMode="contain" style={styles.icon} />}
      {children}
    </>
  );
  return (
    <View style={styles.block}>
      <TXText type={fontType.BC_10} color={THEME.onWhite.supportingText}>
        {label}
      </TXText>
      {onPress ? (
        <RippleSurface aria-label={label} onPress={onPress} style={styles.row}>
          {content}
        </RippleSurface>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
      {notes}
    </View>
  );
}

/** The content of a row whose value is selected, not typed. */
export function ChosenValue({ value, hint }: { value?: string; hint?: string }) {
  return (
    <TXText
      type={fontType.BC_12}
      color={value ? THEME.onWhite.text : THEME.onWhite.faintText}
      numberOfLines={1}
      style={styles.value}
    >
      {value || hint}
    </TXText>
  );
}

const styles = StyleSheet.create({
  block: { paddingVertical: normalize(8) },
  row: {
    alignItems: 'center',
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(4),
    borderWidth: 1,
    flexDirection: 'row',
    marginVertical: normalize(4),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(14),
  },
  icon: { height: normalize(16), width: normalize(16) },
  value: { flex: 1, marginHorizontal: normalize(8) },
});
