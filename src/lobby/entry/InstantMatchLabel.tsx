import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { shadowForLabel } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';

const TICK = lobbyImages.sortSelected;

interface LabelProps {
  /** The entry fee, as text. */
  buttonText: string;
  fontSize?: number;
  textColor: string;
  /** Whether the player has already requested the match, and so is waiting for an opponent. */
  isRequested: boolean;
}

/** The text below the fee, before and after the player has pressed the button. */
export const INSTANT_NOTES = { request: 'Request Instant Match', requested: 'Instant Match Requested' } as const;

/** The label on the play button of an instant contest, whose match starts as soon as there are enough players. */
export function InstantMatchLabel({ buttonText, fontSize, textColor, isRequested }: LabelProps) {
  return (
    <>
      <View style={styles.fee}>
        <Text
          fontSize={fontSize}
          weight="semibold"
          textAlign="center"
          // On a yellow or grey button, half-transparent white would be unreadable.
          color={isRequested && textColor === COLORS.White ? COLORS.White5 : textColor}
          style={shadowForLabel(textColor)}
        >
          {buttonText}
        </Text>
      </View>
      <Row contentGravity="center" style={[lobbyStyles.instantMatchReqRow, styles.strip]}>
        {isRequested && <Image source={TICK} width={normalize(10)} height={normalize(10)} />}
        <Text fontSize={isRequested ? 8 : 9} weight="semibold" color={COLORS.Purple2} numberOfLines={1}>
          {INSTANT_NOTES[isRequested ? 'requested' : 'request']}
        </Text>
      </Row>
    </>
  );
}

const styles = StyleSheet.create({
  fee: { flex: 1, justifyContent: 'center' },
  // Spans the full width of the button, which grows with the text.
  strip: { marginHorizontal: -8, paddingHorizontal: 8, width: 'auto' },
});
