import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { ConfigUtils } from '@/src/core/ConfigUtils';
import { JsUtils } from '@/src/core/JsUtils';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { EmoChatEvent } from '../../engine/ChatController';
import { ChipScroll } from './ChipScroll';
import type { EmojiRecord } from './EmojiRecord';
import { EmojiUtils } from './EmojiUtils';
import { ChatAnimations } from './emojiCatalogue';
import { panelOpened } from './events';

const LISTS = {
  Emojis: ChatAnimations.SelfMojis,
  Stickers: ChatAnimations.Stickers,
  Throwables: ChatAnimations.ThrowableEmojis,
};
type PanelKind = keyof typeof LISTS;

interface EmoCarouselProps {
  playerId: number;
  isUser: boolean;
  onEmojiPress: (emoji: EmoChatEvent['emoji']) => void;
}

/** The emojis that the player can send: reactions on their own panel, throwables on an opponent's. */
export function EmoCarousel({ playerId, isUser, onEmojiPress }: EmoCarouselProps) {
  const pages = useRef<ScrollView>(null);
  const [shown, setShown] = useState(0);
  const kinds = panelKinds(isUser);
  const kind = kinds[shown] ?? 'Emojis';
  useEffect(() => panelOpened(kind, playerId), [kind, playerId]);

  const updateShown = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setShown(Math.round(nativeEvent.contentOffset.x / WIDTH));
  return (
    <View style={styles.panel}>
      <ChipScroll
        chipTexts={kinds}
        selectedIndex={shown}
        onPress={(index) => pages.current?.scrollTo({ x: index * WIDTH })}
      />
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        scrollEnabled={kinds.length > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={updateShown}
      >
        {kinds.map((one) => (
          <EmoCarouselTab key={one} carouselType={one} onEmojiPress={onEmojiPress} />
        ))}
      </ScrollView>
      <LinearGradient colors={['rgba(17, 24, 53, 0)', COLORS.purple5]} style={styles.fade} />
    </View>
  );
}

function panelKinds(isUser: boolean): PanelKind[] {
  if (!isUser) return ['Throwables'];
  return ConfigUtils.getEmojiFtuxConfig().stickersEnabled ? ['Emojis', 'Stickers'] : ['Emojis'];
}

interface TabProps {
  carouselType: PanelKind;
  onEmojiPress: EmoCarouselProps['onEmojiPress'];
}

function EmoCarouselTab({ carouselType, onEmojiPress }: TabProps) {
  const rows = JsUtils.zipArray(sortEmojis(LISTS[carouselType], carouselType), 5, 'column');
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

/** Sorts the emojis in the order of the settings. Those missing there come first. */
function sortEmojis(emojis: readonly EmojiRecord[], kind: PanelKind): EmojiRecord[] {
  const orders: Partial<Record<PanelKind, readonly string[]>> = ConfigUtils.getEmojiFtuxConfig().emojiOrder ?? {};
  const order = orders[kind];
  return order ? [...emojis].sort((one, other) => order.indexOf(one.id) - order.indexOf(other.id)) : [...emojis];
}

const Emoji = ({
  emoji: { id, type, preview },
  onEmojiPress,
}: { emoji: EmojiRecord } & Omit<TabProps, 'carouselType'>) => (
  <TouchableView aria-label={EmojiUtils.nameOf(id)} style={styles.emoji} onPress={() => onEmojiPress({ id, type })}>
    <Image source={{ uri: preview.uri ?? '' }} width={normalize(40)} height={normalize(40)} />
  </TouchableView>
);

const WIDTH = normalize(260);

const styles = StyleSheet.create({
  panel: { width: WIDTH },
  page: { maxHeight: normalize(114), width: WIDTH },
  rows: { paddingBottom: normalize(8), paddingHorizontal: normalize(8) },
  emojis: { flexDirection: 'row' },
  emoji: { alignItems: 'center', height: normalize(48), justifyContent: 'center', width: '20%' },
  fade: { bottom: 0, height: normalize(12), left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
});
