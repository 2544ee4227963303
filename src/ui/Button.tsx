import { ActivityIndicator, StyleSheet } from 'react-native';
import { labelShadow } from '@/platform';
import { ButtonBox, type ButtonBoxProps } from './ButtonBox';
import { Column } from './Column';
import { type FontType, type FontWeight, Text } from './Text';
import { TouchableView, type TouchableViewProps } from './TouchableView';
import { COLORS } from './theme/COLORS';

interface ButtonProps extends ButtonBoxProps, Pick<TouchableViewProps, 'onPress' | 'disabled' | 'hitSlop' | 'testID'> {
  text?: string;
  /** What screen readers say instead of the labels. */
  name?: string;
  /** A smaller label below the first one. */
  subText?: string;
  /** Shows a spinner and ignores taps, while the action that a tap has started is running. */
  isLoading?: boolean;
  loaderColor?: string;
  fontSize?: number;
  fontWeight?: FontWeight;
  fontType?: FontType;
  textColor?: string;
}

/** The game's standard button. Its children are only shown if it has no labels. */
export function Button({ onPress, disabled, hitSlop, testID, children, ...props }: ButtonProps) {
  const {
    text,
    name,
    subText,
    isLoading = false,
    loaderColor,
    fontSize,
    fontWeight,
    fontType,
    textColor,
    ...box
  } = props;
  return (
    <ButtonBox {...box}>
      <TouchableView
        style={styles.touch}
        // Not disabled while loading: taps would then press the card that contains the button.
        onPress={isLoading ? undefined : onPress}
        disabled={disabled}
        hitSlop={hitSlop}
        testID={testID}
        aria-label={name ?? ([text, subText].filter(Boolean).join(', ') || undefined)}
        aria-busy={isLoading}
      >
        {isLoading ? (
          <ActivityIndicator color={loaderColor ?? COLORS.White} />
        ) : (
          <Labels
            text={text}
            subText={subText}
            fontSize={fontSize}
            fontWeight={fontWeight}
            fontType={fontType}
            textColor={textColor}
          >
            {children}
          </Labels>
        )}
      </TouchableView>
    </ButtonBox>
  );
}

/** Returns the text shadow that makes a white label readable on a green button. Other colours need none. */
export const shadowForLabel = (textColor: string) => textColor === COLORS.White && labelShadow;

function Labels({
  text,
  subText,
  children,
  fontSize = 12,
  fontWeight = 'semibold',
  fontType,
  textColor = COLORS.White,
}: ButtonProps) {
  if (!text && !subText) return children;
  const shadow = shadowForLabel(textColor);
  const label = (
    <Text
      weight={fontWeight}
      fontSize={fontSize}
      fontType={fontType}
      color={textColor}
      textAlign="center"
      style={shadow}
    >
      {text}
    </Text>
  );
  if (!subText) return label;
  return (
    <Column padding={16} gravity="center" contentGravity="center">
      {label}
      <Text weight="light" fontType={fontType} fontSize={fontSize / 1.5} color={textColor} style={shadow}>
        {subText}
      </Text>
    </Column>
  );
}

const styles = StyleSheet.create({ touch: { flex: 1, justifyContent: 'center', paddingHorizontal: 8 } });
