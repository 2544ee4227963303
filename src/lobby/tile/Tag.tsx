import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';

export type TagInfo = Pick<BattleTile['tags'][number], 'name' | 'bgColor' | 'textSize' | 'textColor'>;

/** A coloured label in the corner of a battle's tile, such as "Popular". The server chooses its text and colours. */
export const Tag = ({ tagInfo: { name, bgColor, textSize, textColor } }: { tagInfo: TagInfo }) => (
  <View style={[lobbyStyles.tag, styles.tag, { backgroundColor: bgColor || COLORS.Purple }]}>
    <Text fontSize={textSize || 11} weight="medium" color={textColor || COLORS.White} numberOfLines={1}>
      {name}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: {
    height: normalize(24),
    justifyContent: 'center',
    maxWidth: normalize(150),
    paddingHorizontal: normalize(10),
  },
});
