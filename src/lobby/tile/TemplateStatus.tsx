import { StyleSheet } from 'react-native';
import { normalize, Shimmer } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

/** A temporary text from the server in the corner of a battle's tile, such as "Player waiting". */
export const TemplateStatus = ({ status }: { status: string }) => (
  <Row style={styles.chip}>
    <Image source={lobbyImages.instantArrow} width={normalize(14)} height={normalize(14)} />
    <Text fontSize={10} weight="bold" color="#2D0E50" numberOfLines={1} style={styles.text}>
      {status}
    </Text>
    {/* Only its light stripe is visible, which moves over the text. */}
    <Shimmer height="100%" width="100%" color="transparent" opacity={1} containerStyle={StyleSheet.absoluteFill} />
  </Row>
);

const styles = StyleSheet.create({
  chip: {
    backgroundColor: COLORS.Yellow2,
    borderColor: COLORS.White,
    borderRadius: normalize(10),
    borderWidth: 1,
    // A dark lower edge inside the white one.
    boxShadow: `inset 0 -1px ${COLORS.Black}`,
    height: normalize(20),
    overflow: 'hidden',
    paddingHorizontal: normalize(6),
  },
  text: { flexShrink: 1, marginLeft: normalize(2) },
});
