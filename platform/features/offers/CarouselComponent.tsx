import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { usePageInView } from '@/platform/ui/usePageInView';

interface Props<Item> {
  itemList: readonly Item[];
  /** Draws a page, as wide as the window. */
  renderItem: (item: Item, index: number) => ReactNode;
  /** With the first page, and with each one that comes into view. */
  onActiveIndexChange: (index: number) => void;
  showDots?: boolean;
}

/** Pages side by side, one in view at a time. */
export function CarouselComponent<Item>({ itemList, renderItem, onActiveIndexChange, showDots }: Props<Item>) {
  const { width } = useWindowDimensions();
  const [shown, setShown] = useState(0);
  const follow = usePageInView(width, (at) => {
    setShown(at);
    onActiveIndexChange(at);
  });
  const reportFirst = useEffectEvent(() => onActiveIndexChange(0));
  useEffect(() => reportFirst(), []);
  return (
    <>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        onScroll={follow}
        scrollEventThrottle={16}
        style={styles.pages}
      >
        {itemList.map((item, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is a place, whatever it shows
          <View key={at} style={[styles.page, { width }]}>
            {renderItem(item, at)}
          </View>
        ))}
      </ScrollView>
      {showDots && itemList.length > 1 && (
        <View style={styles.dots}>
          {itemList.map((_item, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same
            <View key={at} style={[styles.dot, at !== Math.min(shown, itemList.length - 1) && styles.other]} />
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pages: { flexGrow: 0 },
  // All as high as the highest.
  page: { flexGrow: 1 },
  dots: { flexDirection: 'row', gap: 16, justifyContent: 'center', marginTop: 18 },
  dot: { backgroundColor: COLORS.white, borderRadius: 5, height: 9, width: 9 },
  other: { opacity: 0.3 },
});
