import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useIsScreenReaderOn } from '@/device/screenReader';
import { DelayedSpinner, normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

const ADVANCE_MS = 5_000;
/** While scrolling, the next page counts as open once no more than this share of the previous one is visible. */
const REMAINING_SHARE = 0.4;
const PICTURE_ASPECT = 270 / 450;

interface Props {
  /** One picture per page. `alt` is the text on it. */
  pages: readonly { image: number; alt?: string }[];
}

/** The pages of the dialog that explains the rules. They advance automatically until the player turns back. */
export function HowToPlayView({ pages }: Props) {
  const { width } = useWindowDimensions();
  const list = useRef<ScrollView>(null);
  const [page, setPage] = useState(0);
  const [pageHeight, setPageHeight] = useState(0);
  // The pictures load one by one, so that the first appears quickly on a slow connection. The open page doesn't wait.
  const [loadedCount, setLoadedCount] = useState(0);
  // The pages shrink on a low screen.
  const imageHeight = Math.min(pageHeight, normalize(450));
  const last = pages.length - 1;
  const scrollToPage = (target: number) => list.current?.scrollTo({ x: target * width, animated: true });

  const isLoaded = page < loadedCount;
  // With a screen reader, each page stays until it has been read.
  const isReaderOn = useIsScreenReaderOn();
  const previousPage = useRef(-1);
  const hasTurnedBack = useRef(false);
  useEffect(() => {
    if (!isLoaded) return;
    if (page <= previousPage.current) hasTurnedBack.current = true;
    previousPage.current = page;
    if (isReaderOn || hasTurnedBack.current || page === last) return;
    const timer = setTimeout(() => list.current?.scrollTo({ x: (page + 1) * width, animated: true }), ADVANCE_MS);
    return () => clearTimeout(timer);
  }, [isLoaded, isReaderOn, page, last, width]);

  return (
    <View style={styles.column}>
      <ScrollView
        ref={list}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent }) => setPageHeight(nativeEvent.layout.height)}
        onScroll={({ nativeEvent }) => setPage(Math.floor(nativeEvent.contentOffset.x / width + REMAINING_SHARE))}
      >
        {pages.map(({ image, alt }, index) => (
          <View
            collapsable={false}
            // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change places
            key={index}
            style={[styles.page, { height: pageHeight, width }]}
            aria-hidden={index !== page}
          >
            {index >= loadedCount && <DelayedSpinner style={styles.spinner} />}
            {index <= Math.max(loadedCount, page) && (
              <Image
                source={image}
                alt={alt}
                height={imageHeight}
                width={imageHeight * PICTURE_ASPECT}
                onLoad={() => setLoadedCount((count) => Math.max(count, index + 1))}
              />
            )}
          </View>
        ))}
      </ScrollView>
      <View style={styles.controls}>
        <Arrow label="Previous page" pointsLeft isDisabled={page === 0} onPress={() => scrollToPage(page - 1)} />
        <View style={styles.dots} role="img" aria-label={`Page ${page + 1} of ${pages.length}`}>
          {pages.map((_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change places
            <View key={index} style={index === page ? styles.openDot : styles.dot} />
          ))}
        </View>
        <Arrow label="Next page" isDisabled={page === last} onPress={() => scrollToPage(page + 1)} />
      </View>
    </View>
  );
}

interface ArrowProps {
  label: string;
  pointsLeft?: boolean;
  isDisabled: boolean;
  onPress: () => void;
}

const Arrow = ({ label, pointsLeft, isDisabled, onPress }: ArrowProps) => (
  <TouchableView
    aria-label={label}
    disabled={isDisabled}
    onPress={onPress}
    style={[styles.arrow, isDisabled && styles.disabled]}
  >
    <Image
      source={lobbyImages.pageScrollArrow}
      width={normalize(38)}
      height={normalize(38)}
      style={pointsLeft && styles.leftArrow}
    />
  </TouchableView>
);

const styles = StyleSheet.create({
  column: { flex: 1 },
  page: { alignItems: 'center', justifyContent: 'center' },
  spinner: { position: 'absolute' },
  controls: { alignItems: 'center', flexDirection: 'row', gap: normalize(16), justifyContent: 'center' },
  arrow: { alignItems: 'center', height: normalize(48), justifyContent: 'center', width: normalize(48) },
  leftArrow: { transform: [{ rotate: '180deg' }] },
  disabled: { opacity: 0.4 },
  dots: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  dot: { backgroundColor: COLORS.White2, borderRadius: 3, height: 6, width: 6 },
  openDot: { backgroundColor: COLORS.White, borderRadius: 4, height: 8, width: 8 },
});
