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
  /** The titles must be unique. They are also the accessible names of the tabs, except where there is a `label`. */
  tabTitles: readonly Item[];
  selectedTabIndex: number;
  TabItem: ComponentType<TabItemProps<Item>>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Also called if the tab was already selected. */
  onTabSelected: (index: number, item: Item) => void;
}

/** A row of tabs above the battles. The caller's `TabItem` renders each of them. */
export function CustomTab<Item extends { title: string; label?: string }>(props: CustomTabProps<Item>) {
  const { tabTitles, selectedTabIndex, TabItem, containerStyle, onTabSelected } = props;
  return (
    <View role="tablist" style={containerStyle}>
      {tabTitles.map((item, index) => (
        <TouchableView
          key={item.title}
          role="tab"
          aria-label={item.label ?? item.title}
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
