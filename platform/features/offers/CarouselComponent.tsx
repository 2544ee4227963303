import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { COLORS } from '@/platform/core/theme/COLORS';
import { usePageInView } from '@/platform/ui/usePageInView';

interface Props<Item> {
  itemList: readonly Item[];
  /** Renders a page, which is as wide as the window. */
  renderItem: (item: Item, index: number) => ReactNode;
  /** Called with the first page, and with each one that comes into view. */
  onActiveIndexChange: (index: number) => void;
  showDots?: boolean;
}

/** Shows pages side by side, one at a time. */
export function CarouselComponent<Item>({ itemList, renderItem, onActiveIndexChange, showDots }: Props<Item>) {
  const { width } = useWindowDimensions();
  const position = useSharedValue(0);
  const follow = usePageInView(width, onActiveIndexChange);
  const reportFirst = useEffectEvent(() => onActiveIndexChange(0));
  useEffect(() => reportFirst(), []);
  return (
    <>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        onScroll={(event) => {
          position.set(event.nativeEvent.contentOffset.x / width);
          follow(event);
        }}
        scrollEventThrottle={16}
        style={styles.pages}
      >
        {itemList.map((item, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is identified by its position
          <View key={at} style={[styles.page, { width }]}>
            {renderItem(item, at)}
          </View>
        ))}
      </ScrollView>
      {showDots && itemList.length > 1 && (
        <View style={styles.dots}>
          {itemList.map((_item, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is identified by its position
            <Dot key={at} at={at} last={itemList.length - 1} position={position} />
          ))}
        </View>
      )}
    </>
  );
}

/** `position`: the index of the visible page, plus the fraction of the next one that is already visible. */
function Dot({ at, last, position }: { at: number; last: number; position: SharedValue<number> }) {
  const animatedStyle = useAnimatedStyle(() => ({
    opacity: Math.max(FAINT, 1 - (1 - FAINT) * Math.abs(Math.min(position.get(), last) - at)),
  }));
  return <Animated.View style={[styles.dot, animatedStyle]} />;
}

const FAINT = 0.3;

const styles = StyleSheet.create({
  pages: { flexGrow: 0 },
  // All pages are as high as the tallest.
  page: { flexGrow: 1 },
  dots: { flexDirection: 'row', gap: 16, justifyContent: 'center', marginTop: 18 },
  dot: { backgroundColor: COLORS.white, borderRadius: 5, height: 9, width: 9 },
});
