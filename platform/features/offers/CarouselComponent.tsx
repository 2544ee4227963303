import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { COLORS } from '@/platform/core/theme/COLORS';
import { usePageInView } from '@/platform/ui/usePageInView';

interface Props<Item> {
  itemList: readonly Item[];
  /** Renders a page, which is as wide as the window. */
  renderItem: (item: Item, index: number) => ReactNode;
  /** Called with 0 when the carousel appears, and then with the index of each page that comes into view. */
  onActiveIndexChange: (index: number) => void;
  showDots?: boolean;
}

/** Shows pages side by side. The player swipes from one to the next. */
export function CarouselComponent<Item>({ itemList, renderItem, onActiveIndexChange, showDots }: Props<Item>) {
  const { width } = useWindowDimensions();
  const position = useSharedValue(0);
  const reportPage = usePageInView(width, onActiveIndexChange);
  const reportFirstPage = useEffectEvent(() => onActiveIndexChange(0));
  useEffect(() => reportFirstPage(), []);
  return (
    <>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        onScroll={(event) => {
          position.set(event.nativeEvent.contentOffset.x / width);
          reportPage(event);
        }}
        scrollEventThrottle={16}
        style={styles.pages}
      >
        {itemList.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is identified by its position
          <View key={index} style={[styles.page, { width }]}>
            {renderItem(item, index)}
          </View>
        ))}
      </ScrollView>
      {showDots && itemList.length > 1 && (
        <View style={styles.dots}>
          {itemList.map((_item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is identified by its position
            <Dot key={index} index={index} lastIndex={itemList.length - 1} position={position} />
          ))}
        </View>
      )}
    </>
  );
}

interface DotProps {
  index: number;
  lastIndex: number;
  /** The index of the visible page, plus the fraction of the next one that is already visible. */
  position: SharedValue<number>;
}

function Dot({ index, lastIndex, position }: DotProps) {
  const animatedStyle = useAnimatedStyle(() => {
    // Pulling the last page beyond its end must not fade its dot.
    const distance = Math.abs(Math.min(position.get(), lastIndex) - index);
    return { opacity: Math.max(FAINT_OPACITY, 1 - (1 - FAINT_OPACITY) * distance) };
  });
  return <Animated.View style={[styles.dot, animatedStyle]} />;
}

const FAINT_OPACITY = 0.3;

const styles = StyleSheet.create({
  pages: { flexGrow: 0 },
  // All pages are as high as the tallest.
  page: { flexGrow: 1 },
  dots: { flexDirection: 'row', gap: 16, justifyContent: 'center', marginTop: 18 },
  dot: { backgroundColor: COLORS.white, borderRadius: 5, height: 9, width: 9 },
});
