/*
 * Shows one page of emojis per kind side by side in a paging scroll view, with tabs above it. The
 * scroll offset is the source of truth: a pressed tab only scrolls the pages, and `onScroll` then
 * derives the shown index, which highlights the tab and reports the opened kind. A pressed emoji
 * goes to the caller as its id and type, and the caller decides what to do with it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native';
import { usePassedFocus } from '@/device/screenReader';
import { normalize } from '@/platform';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import { JsUtils } from '@/src/core/JsUtils';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { EmoChatEvent } from '../../engine/ChatController';
import { ChipScroll } from './ChipScroll';
import { emojiButtonId } from './EmoChat';
import type { EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { ChatAnimations } from './emojiCatalogue';
import { panelOpened } from './events';

const EMOJIS_BY_KIND = {
  Emojis: ChatAnimations.SelfMojis,
  Stickers: ChatAnimations.Stickers,
  Throwables: ChatAnimations.ThrowableEmojis,
};
type EmojiKind = keyof typeof EMOJIS_BY_KIND;

/**
 * Five cells of 20% fill a row, so this number and the width in `styles.emoji` must change
 * together.
 */
const EMOJIS_PER_ROW = 5;

interface EmoCarouselProps {
  /** The player at whose picture the panel is open. */
  playerId: number;
  isUser: boolean;
  onEmojiPress: (emoji: EmoChatEvent['emoji']) => void;
}

/** The panel for sending emojis and stickers or, at an opponent's picture, throwables. One tab per kind. */
export function EmoCarousel({ playerId, isUser, onEmojiPress }: EmoCarouselProps) {
  const pagesRef = useRef<ScrollView>(null);
  const [shownIndex, setShownIndex] = useState(0);
  const kinds = kindsFor(isUser);
  // The fallback covers an index without a kind, such as 1 when there is just one page.
  const shownKind = kinds[shownIndex] ?? 'Emojis';
  // Runs when the panel opens and again whenever another page becomes the shown one, so swiping to
  // and fro reports each change.
  useEffect(() => panelOpened(shownKind, playerId), [shownKind, playerId]);

  // Rounding switches the tab halfway through a swipe. With pages 260 wide, an offset of 129 gives
  // 0 and one of 130 gives 1. React ignores a repeated index, so frequent scroll events cost no
  // extra renders.
  const updateShownIndex = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setShownIndex(Math.round(nativeEvent.contentOffset.x / PANEL_WIDTH));
  return (
    <View ref={usePassedFocus(emojiButtonId(playerId))} style={styles.panel}>
      <ChipScroll
        chipTexts={kinds}
        selectedIndex={shownIndex}
        onPress={(index) => pagesRef.current?.scrollTo({ x: index * PANEL_WIDTH })}
      />
      <ScrollView
        ref={pagesRef}
        horizontal
        pagingEnabled
        scrollEnabled={kinds.length > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={updateShownIndex}
      >
        {kinds.map((kind) => (
          <EmoCarouselTab key={kind} carouselType={kind} onEmojiPress={onEmojiPress} />
        ))}
      </ScrollView>
      <LinearGradient colors={['rgba(17, 24, 53, 0)', COLORS.purple5]} style={styles.fade} />
    </View>
  );
}

/**
 * The order here is the order of both the tabs and the pages, which share one index. With a single
 * kind the pages can't be scrolled sideways.
 */
function kindsFor(isUser: boolean): EmojiKind[] {
  if (!isUser) return ['Throwables'];
  return ConfigUtils.getEmojiFtuxConfig().stickersEnabled ? ['Emojis', 'Stickers'] : ['Emojis'];
}

interface TabProps {
  carouselType: EmojiKind;
  onEmojiPress: EmoCarouselProps['onEmojiPress'];
}

function EmoCarouselTab({ carouselType, onEmojiPress }: TabProps) {
  const rows = JsUtils.zipArray(sortEmojis(EMOJIS_BY_KIND[carouselType], carouselType), EMOJIS_PER_ROW);
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.rows} showsVerticalScrollIndicator={false}>
      {rows.map((row) => (
        <View key={JsUtils.hashArrayById(row, ({ id }) => id)} style={styles.emojis}>
          {row.map((emoji) => (
            <Emoji key={emoji.id} emoji={emoji} onEmojiPress={onEmojiPress} />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

/** Sorts the emojis as the remote configuration lists them. Those that it doesn't list are first. */
function sortEmojis(emojis: readonly EmojiRecord[], kind: EmojiKind): EmojiRecord[] {
  // Without an order for this kind, the emojis keep the order of the catalogue.
  const idsByKind: Partial<Record<EmojiKind, readonly string[]>> = ConfigUtils.getEmojiFtuxConfig().emojiOrder ?? {};
  const ids = idsByKind[kind];
  // Sorts a copy, because `sort` works in place and the catalogue's lists are shared. An unlisted
  // id has index -1: with the order b, a, the emojis a, b, c become c, b, a.
  return ids ? [...emojis].sort((one, other) => ids.indexOf(one.id) - ids.indexOf(other.id)) : [...emojis];
}

const Emoji = ({
  emoji: { id, type, preview },
  onEmojiPress,
}: { emoji: EmojiRecord } & Omit<TabProps, 'carouselType'>) => (
  <TouchableView aria-label={EmojiUtils.labelOf(id)} style={styles.emoji} onPress={() => onEmojiPress({ id, type })}>
    <Image source={{ uri: preview.uri ?? '' }} width={normalize(40)} height={normalize(40)} />
  </TouchableView>
);

/**
 * The width of the panel and of each page, and the divisor for the scroll offset. If they
 * differed, the pages would no longer line up with their tabs.
 */
const PANEL_WIDTH = normalize(260);

/**
 * Two rows of 48 take 96 of the page's height of 114. The part of a third row that shows under the
 * fade hints that there is more to scroll to.
 */
const styles = StyleSheet.create({
  panel: { width: PANEL_WIDTH },
  page: { maxHeight: normalize(114), width: PANEL_WIDTH },
  rows: { paddingBottom: normalize(8), paddingHorizontal: normalize(8) },
  emojis: { flexDirection: 'row' },
  emoji: { alignItems: 'center', height: normalize(48), justifyContent: 'center', width: '20%' },
  fade: { bottom: 0, height: normalize(12), left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
});
