import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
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
            <Dot key={at} at={at} last={itemList.length - 1} position={position} />
          ))}
        </View>
      )}
    </>
  );
}

/** `position`: the page in view, with the part of the next one that is in view already. */
function Dot({ at, last, position }: { at: number; last: number; position: SharedValue<number> }) {
  const look = useAnimatedStyle(() => ({
    opacity: Math.max(FAINT, 1 - (1 - FAINT) * Math.abs(Math.min(position.get(), last) - at)),
  }));
  return <Animated.View style={[styles.dot, look]} />;
}

const FAINT = 0.3;

const styles = StyleSheet.create({
  pages: { flexGrow: 0 },
  // All as high as the highest.
  page: { flexGrow: 1 },
  dots: { flexDirection: 'row', gap: 16, justifyContent: 'center', marginTop: 18 },
  dot: { backgroundColor: COLORS.white, borderRadius: 5, height: 9, width: 9 },
});
