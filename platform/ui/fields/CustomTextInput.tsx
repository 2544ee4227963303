// Only used in the gallery. New forms use `TextField`.

import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '../Icon';
import { RippleSurface } from '../RippleSurface';
import { maskText } from './maskText';
import { TextInput, type TextInputProps } from './TextInput';

interface Props extends Omit<TextInputProps, 'style' | 'onFocus' | 'onBlur'> {
  title?: string;
  prefix?: string;
  /** False if there is no error. */
  errorMessage?: string | false;
  /** Formats the input with the mask in `options`. */
  isMask?: boolean;
  /** Each 9 in `mask` stands for one digit. `obfuscated` hides the input like a password. */
  options?: { mask: string; obfuscated?: boolean };
  containerStyle?: StyleProp<ViewStyle>;
  customInputStyle?: StyleProp<TextStyle>;
  customTitleStyle?: StyleProp<TextStyle>;
  errorMsgStyle?: StyleProp<TextStyle>;
  clearButtonEnabled?: boolean;
  onClearPress?: () => void;
  withOutline?: boolean;
}

/** A text field with a title above it, an error message below it, and optionally an input mask. */
export function CustomTextInput({
  title,
  prefix,
  errorMessage,
  isMask = false,
  options,
  containerStyle,
  customInputStyle,
  customTitleStyle,
  errorMsgStyle,
  clearButtonEnabled,
  onClearPress,
  withOutline = true,
  testID = 'testId',
  onChangeText,
  ...field
}: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const changeText = (text: string) => onChangeText?.(isMask && options ? maskText(text, options.mask) : text);
  return (
    <View style={containerStyle}>
      {title ? (
        <TXText type={fontType.BC_12} color={COLORS.black1} style={[styles.title, customTitleStyle]}>
          {title}
        </TXText>
      ) : null}
      <View style={withOutline && [styles.outline, isFocused && styles.outlineFocused]}>
        <View style={[styles.row, withOutline && [styles.frame, isFocused && styles.frameFocused]]}>
          {prefix ? (
            <TXText type={fontType.BC_14} color={COLORS.grey2} style={styles.prefix}>
              {prefix}
            </TXText>
          ) : null}
          <TextInput
            aria-label={title}
            placeholderTextColor={COLORS.grey2}
            secureTextEntry={isMask && options?.obfuscated}
            {...field}
            onBlur={() => setIsFocused(false)}
            onChangeText={changeText}
            onFocus={() => setIsFocused(true)}
            style={[styles.field, isFocused && styles.fieldFocused, customInputStyle]}
            testID={testID}
          />
          {clearButtonEnabled && (
            <RippleSurface aria-label="Clear" borderless onPress={onClearPress} style={styles.clear}>
              <Icon name="x-circle-fill" size={20} color={COLORS.grey2} />
            </RippleSurface>
          )}
        </View>
      </View>
      {errorMessage ? (
        <TXText type={fontType.BC_10} color={COLORS.red1} role="alert" style={[styles.error, errorMsgStyle]}>
          {errorMessage}
        </TXText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 6 },
  outline: { borderColor: COLORS.white, borderRadius: 6, borderWidth: normalize(3) },
  outlineFocused: { borderColor: 'rgba(116, 66, 193, 0.3)' },
  row: { alignItems: 'center', flexDirection: 'row' },
  frame: { borderColor: COLORS.grey6, borderRadius: 2, borderWidth: 1 },
  frameFocused: { borderColor: COLORS.purple6 },
  prefix: { marginLeft: normalize(12) },
  field: { color: THEME.onWhite.text, flex: 1, fontSize: normalize(14), minWidth: 0, padding: normalize(12) },
  fieldFocused: { fontFamily: FONTS.medium },
  clear: { padding: 15 },
  error: { marginTop: normalize(6) },
});
