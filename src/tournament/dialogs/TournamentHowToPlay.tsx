import { StyleSheet, View } from 'react-native';
import { type DialogProps, normalize, Sheet } from '@/platform';
import { howToPlayUrl } from '@/src/images/lobbyImageSets';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { BulletLine } from '../BulletLine';
import { type HowToPlayItem, howToPlayList } from './howToPlayLists';

const PICTURES = [howToPlayUrl.t_1, howToPlayUrl.t_2, howToPlayUrl.t_3, howToPlayUrl.t_4, howToPlayUrl.t_5];

/** The dialog behind "How to play" above the list of tournaments. Explains the parts of a tournament's card. */
export const TournamentHowToPlay = ({ onClose }: DialogProps) => (
  <Sheet title={DEFAULT.howToPlay} onClose={onClose}>
    <View style={styles.items}>
      {howToPlayList.map((item) => (
        <Item key={item.type === 'IMG_ITEM' ? item.title : item.value} item={item} />
      ))}
    </View>
  </Sheet>
);

function Item({ item }: { item: HowToPlayItem }) {
  switch (item.type) {
    case 'IMG_ITEM':
      return (
        <View style={styles.row}>
          <View style={styles.texts}>
            <Text fontSize={14} weight="semibold">
              {item.title}
            </Text>
            <Text color={COLORS.White6}>{item.desc}</Text>
          </View>
          <Image source={PICTURES[item.imgIndex]} width={normalize(100)} height={normalize(56)} />
        </View>
      );
    case 'POINT':
      return <BulletLine text={item.value} />;
    case 'DESC':
      return <Text color={COLORS.White6}>{item.value}</Text>;
  }
}

const styles = StyleSheet.create({
  items: { gap: normalize(16) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  texts: { flex: 1, gap: normalize(2) },
});
