import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { buttonShadow } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';

interface LabelProps {
  /** What the entry costs. */
  buttonText: string;
  fontSize?: number;
  textColor: string;
  /** The player has asked for the match already. */
  isRequested: boolean;
}

export const INSTANT_NOTES = { request: 'Request Instant Match', requested: 'Instant Match Requested' } as const;

const STRIP_HEIGHT = normalize(16);

/** On the button of a match that starts as soon as somebody else comes. */
export function InstantMatchLabel({ buttonText, fontSize, textColor, isRequested }: LabelProps) {
  return (
    <>
      <Text
        fontSize={fontSize}
        weight="semibold"
        textAlign="center"
        color={isRequested ? COLORS.White5 : textColor}
        style={[styles.fee, buttonShadow(textColor)]}
      >
        {buttonText}
      </Text>
      <Row contentGravity="center" style={[lobbyStyles.instantMatchReqRow, styles.strip]}>
        {isRequested && <Image source={lobbyImages.sortSelected} width={normalize(10)} height={normalize(10)} />}
        <Text fontSize={isRequested ? 8 : 9} weight="semibold" color={COLORS.Purple2} numberOfLines={1}>
          {INSTANT_NOTES[isRequested ? 'requested' : 'request']}
        </Text>
      </Row>
    </>
  );
}

const styles = StyleSheet.create({
  fee: { paddingBottom: STRIP_HEIGHT },
  strip: { bottom: 0, left: 0, position: 'absolute', right: 0, width: 'auto' },
});
