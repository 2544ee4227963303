import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from './Image';
import { Text } from './Text';
import { TouchableView } from './TouchableView';
import { DEFAULT_LOBBY_THEME } from './theme/DEFAULT_LOBBY_THEME';

interface TabItemProps {
  tabIndex: number;
  /** The index of the selected tab. */
  tab: number;
  name: string;
  hasIcons?: boolean;
  selectedImage?: ImageSource;
  defaultImage?: ImageSource;
  selectedTextStyle?: StyleProp<TextStyle>;
  defaultTextStyle?: StyleProp<TextStyle>;
  /** The colour of the line below the selected tab. */
  borderBottomColor?: string;
  /** Also called for the selected tab. */
  tabPress: (tabIndex: number) => void;
}

/** One tab of the lobby or of a tournament's details. All tabs in a row have the same width. */
export function TabItem(props: TabItemProps) {
  const { tabIndex, tab, name, hasIcons = true, selectedImage, defaultImage, tabPress } = props;
  const { selectedTextStyle, defaultTextStyle } = props;
  const { borderBottomColor = DEFAULT_LOBBY_THEME.lobby.variant_selector_toggle } = props;
  const isSelected = tab === tabIndex;
  return (
    <TouchableView role="tab" aria-selected={isSelected} style={styles.tab} onPress={() => tabPress(tabIndex)}>
      {hasIcons && <Image source={isSelected ? selectedImage : defaultImage} width={ICON} height={ICON} />}
      <Text fontSize={16} style={isSelected ? selectedTextStyle : defaultTextStyle}>
        {name}
      </Text>
      {isSelected && <View style={[styles.line, { borderTopColor: borderBottomColor }]} />}
    </TouchableView>
  );
}

const ICON = normalize(16);
const styles = StyleSheet.create({
  tab: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: normalize(6),
    height: normalize(48),
    justifyContent: 'center',
  },
  line: {
    borderTopLeftRadius: 2,
    borderTopRightRadius: 2,
    borderTopWidth: 3,
    bottom: -1,
    left: 0,
    position: 'absolute',
    right: 0,
  },
});
