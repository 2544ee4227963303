import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { inBrowser } from '@/device/system';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { RippleSurface } from '../RippleSurface';
import { LabelledRow } from './LabelledRow';
import { TextInput, type TextInputProps } from './TextInput';

interface Props {
  label: string;
  hint?: string;
  value?: string;
  leftIcon?: ImageSourcePropType;
  /** An element that replaces the icon. */
  start?: ReactNode;
  /** The text of a button at the right end. */
  rightViewText?: string;
  /** Called when that button is tapped. */
  onPress?: () => void;
  handleTextChange?: (text: string) => void;
  /** Override the props that the field sets itself. */
  inputProps?: TextInputProps;
  error?: string;
  info?: string;
}

/** A text field on a white background, with its label above. */
export function LabelInput({
  label,
  hint,
  value = '',
  leftIcon,
  start,
  rightViewText,
  onPress,
  handleTextChange,
  inputProps,
  error,
  info,
}: Props) {
  // Browsers make a field as high as its `numberOfLines`. On phones the height must be set.
  const isTall = !inBrowser && (inputProps?.numberOfLines ?? 1) > 1;
  const notes = (
    <>
      {error ? (
        <TXText type={fontType.BC_10} color={THEME.onWhite.danger} role="alert">
          {error}
        </TXText>
      ) : null}
      {info ? (
        <TXText type={fontType.BC_10} color={THEME.onWhite.success}>
          {info}
        </TXText>
      ) : null}
    </>
  );
  return (
    <LabelledRow label={label} leftIcon={leftIcon} notes={notes}>
      {start}
      <TextInput
        aria-label={label}
        placeholder={hint}
        placeholderTextColor={THEME.onWhite.faintText}
        value={value}
        onChangeText={handleTextChange}
        {...inputProps}
        style={[styles.field, isTall && styles.tall, inputProps?.style]}
      />
      {rightViewText ? (
        <RippleSurface borderless onPress={onPress} style={styles.action}>
          <TXText type={fontType.BC_12} color={THEME.onWhite.success}>
            {rightViewText}
          </TXText>
        </RippleSurface>
      ) : null}
    </LabelledRow>
  );
}

const styles = StyleSheet.create({
  field: {
    color: THEME.onWhite.text,
    flex: 1,
    fontSize: normalize(12),
    marginHorizontal: normalize(8),
    minWidth: 0,
    paddingVertical: 0,
  },
  tall: { height: normalize(90) },
  // As high as the row, so that it is easy to tap.
  action: { marginVertical: -normalize(14), paddingVertical: normalize(14) },
});
