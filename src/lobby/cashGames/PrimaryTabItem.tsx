import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { BackgroundImage } from '@/src/ui/BackgroundImage';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { TabItemProps } from './CustomTab';

/** The look of the lobby's tabs for the game's variants: all, fast, classic. */
export function PrimaryTabItem({ item, index, selectedIndex }: TabItemProps<{ title: string }>) {
  const isSelected = index === selectedIndex;
  return (
    <BackgroundImage
      source={isSelected ? lobbyImages.selectedFilter : lobbyImages.unselectedFilter}
      style={styles.picture}
    >
      <Text weight="semibold" fontSize={14} color={isSelected ? COLORS.White : COLORS.White7}>
        {item.title}
      </Text>
    </BackgroundImage>
  );
}

const styles = StyleSheet.create({
  picture: { alignItems: 'center', height: normalize(40), justifyContent: 'center', width: normalize(104) },
});
