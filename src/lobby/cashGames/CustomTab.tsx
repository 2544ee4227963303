import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import { TouchableView } from '@/src/ui/TouchableView';

export interface TabItemProps<Item> {
  item: Item;
  index: number;
  selectedIndex: number;
}

interface CustomTabProps<Item> {
  /** The title names the tab. */
  tabTitles: readonly Item[];
  selectedTabIndex: number;
  /** Draws one of them. */
  TabItem: ComponentType<TabItemProps<Item>>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Also when the selected one is pressed. */
  onTabSelected: (index: number, item: Item) => void;
}

/** A row of tabs that look as the caller wants. */
export function CustomTab<Item extends { title: string }>(props: CustomTabProps<Item>) {
  const { tabTitles, selectedTabIndex, TabItem, containerStyle, onTabSelected } = props;
  return (
    <View role="tablist" style={containerStyle}>
      {tabTitles.map((item, index) => (
        <TouchableView
          key={item.title}
          role="tab"
          aria-label={item.title}
          aria-selected={index === selectedTabIndex}
          style={styles.touch}
          onPress={() => onTabSelected(index, item)}
        >
          <TabItem item={item} index={index} selectedIndex={selectedTabIndex} />
        </TouchableView>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ touch: { justifyContent: 'center', minHeight: normalize(48) } });
