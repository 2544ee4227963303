import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { normalize, roundTo2 } from '@/platform';
import { Button, shadowForLabel } from '@/src/ui/Button';
import { CreditCoin } from '@/src/ui/CreditCoin';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import type { TouchableViewProps } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';
import { INSTANT_NOTES, InstantMatchLabel } from './InstantMatchLabel';
import type { PlayButtonState } from './playButtonState';

interface EntryButtonProps extends Pick<TouchableViewProps, 'hitSlop' | 'onPress' | 'disabled'> {
  /**
   * "request" and "requested" are for instant contests, which start as soon as they have enough players. For "limit",
   * `PlayButton` renders a `LimitButton` instead.
   */
  mode: Exclude<PlayButtonState['mode'], 'limit'>;
  color: PlayButtonState['color'];
  isDimmed: boolean;
  /** The text on the button: the entry fee, or "Joined" or "Called off" for a contest. */
  fee: string;
  /** The name that screen readers announce: usually the fee and the prize. */
  name: string;
  fontSize: number;
  isLoading: boolean;
  /** How many discount credits pay part of the fee. */
  credits?: number;
  /** An element shown after the fee, instead of the credits. */
  tag?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const TEXT_COLORS = { GREEN: COLORS.White, YELLOW: COLORS.Black, GRAY: COLORS.Night80 } as const;

/** Renders a battle's play button. `PlayButton` uses it, and `playButtonState` determines its look. */
export function EntryButton({
  mode,
  color,
  isDimmed,
  fee,
  name,
  fontSize,
  credits,
  tag,
  style,
  ...rest
}: EntryButtonProps) {
  const textColor = TEXT_COLORS[color];
  const isInstant = mode !== 'standard';
  const afterFee = tag ?? (credits ? <Credits credits={credits} color={textColor} /> : undefined);
  return (
    <Button
      {...rest}
      type={color}
      // The children are only shown without a text.
      text={isInstant || afterFee ? undefined : fee}
      name={[name, mode !== 'standard' && INSTANT_NOTES[mode]].filter(Boolean).join(', ')}
      fontSize={fontSize}
      textColor={textColor}
      loaderColor={textColor}
      height={normalize(isInstant ? 47 : 40)}
      style={[
        isInstant ? [lobbyStyles.instantContestActiveButton, styles.instant] : lobbyStyles.playButton,
        afterFee ? styles.wide : null,
        color === 'GRAY' && styles.closed,
        isDimmed && lobbyStyles.semiTransparent,
        style,
      ]}
    >
      {isInstant ? (
        <InstantMatchLabel
          buttonText={fee}
          fontSize={fontSize}
          textColor={textColor}
          isRequested={mode === 'requested'}
        />
      ) : (
        <Row contentGravity="center" style={styles.labels}>
          <Text fontSize={fontSize} weight="semibold" color={textColor} style={shadowForLabel(textColor)}>
            {fee}
          </Text>
          <Text fontSize={fontSize} color={textColor} style={[lobbyStyles.divider, shadowForLabel(textColor)]}>
            |
          </Text>
          {afterFee}
        </Row>
      )}
    </Button>
  );
}

const Credits = ({ credits, color }: { credits: number; color: string }) => (
  <Row style={styles.labels}>
    <Text fontSize={12} color={color} style={shadowForLabel(color)}>
      {`Use ${roundTo2(credits)}`}
    </Text>
    <CreditCoin size={normalize(14)} />
  </Row>
);

const styles = StyleSheet.create({
  // The gradient of a grey button is partly transparent, so it needs a background.
  closed: { backgroundColor: COLORS.Night20 },
  instant: { minWidth: normalize(128), width: 'auto' },
  wide: { paddingHorizontal: normalize(8), width: 'auto' },
  labels: { gap: normalize(4) },
});
