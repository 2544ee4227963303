import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { DOT_STRING } from '@/src/ui/texts/UNICODE_SYMBOLS';
import { COLORS } from '@/src/ui/theme/COLORS';

/** A line of a list, such as the tournament rules, with a dot or its number in front. */
export const BulletLine = ({ text, bullet = DOT_STRING }: { text?: string; bullet?: string | number }) => (
  <Row gravity="flex-start" contentGravity="flex-start" style={styles.row}>
    <Text fontSize={13} color={COLORS.White7} style={styles.bullet}>
      {bullet}
    </Text>
    <Text fontSize={13} color={COLORS.White7} flex={1}>
      {text}
    </Text>
  </Row>
);

const styles = StyleSheet.create({
  row: { gap: normalize(6) },
  bullet: { minWidth: normalize(14) },
});
