import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { normalize, roundTo2 } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Button, buttonShadow } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import type { TouchableViewProps } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';
import { INSTANT_NOTES, InstantMatchLabel } from './InstantMatchLabel';
import type { PlayLook } from './playButtonLook';

interface EntryButtonProps extends Pick<TouchableViewProps, 'hitSlop' | 'onPress' | 'disabled'> {
  look: Exclude<PlayLook['look'], 'limit'>;
  color: PlayLook['color'];
  isDimmed: boolean;
  /** What the entry costs. */
  fee: string;
  /** The same for who hears the button, and what can be won. */
  name: string;
  fontSize: number;
  isLoading: boolean;
  /** How many discount credits pay a share of the fee. */
  credits?: number;
  /** Stands in place of them. */
  tag?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const TEXT_COLORS = { GREEN: COLORS.White, YELLOW: COLORS.Black, GRAY: COLORS.Night80 } as const;

/** A battle's play button, as `playButtonLook` wants it. */
export function EntryButton({
  look,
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
  const isInstant = look !== 'standard';
  const extra = tag ?? (credits ? <Credits credits={credits} color={textColor} /> : undefined);
  return (
    <Button
      {...rest}
      type={color}
      text={isInstant || extra ? undefined : fee}
      name={[name, look !== 'standard' && INSTANT_NOTES[look]].filter(Boolean).join(', ')}
      fontSize={fontSize}
      textColor={textColor}
      loaderColor={textColor}
      height={normalize(isInstant ? 47 : 40)}
      style={[
        isInstant ? [lobbyStyles.instantContestActiveButton, styles.instant] : lobbyStyles.playButton,
        extra ? styles.wide : null,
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
          isRequested={look === 'requested'}
        />
      ) : (
        <Row contentGravity="center" style={styles.labels}>
          <Text fontSize={fontSize} weight="semibold" color={textColor} style={buttonShadow(textColor)}>
            {fee}
          </Text>
          <Text fontSize={fontSize} color={textColor} style={[lobbyStyles.divider, buttonShadow(textColor)]}>
            |
          </Text>
          {extra}
        </Row>
      )}
    </Button>
  );
}

const Credits = ({ credits, color }: { credits: number; color: string }) => (
  <Row style={styles.labels}>
    <Text fontSize={12} color={color} style={buttonShadow(color)}>
      {`Use ${roundTo2(credits)}`}
    </Text>
    <Image source={lobbyImages.dcIcon} width={normalize(14)} height={normalize(14)} />
  </Row>
);

const styles = StyleSheet.create({
  // Its gradient ends in nothing.
  closed: { backgroundColor: COLORS.Night20 },
  instant: { minWidth: normalize(128), width: 'auto' },
  wide: { paddingHorizontal: normalize(8), width: 'auto' },
  labels: { gap: normalize(4) },
});
