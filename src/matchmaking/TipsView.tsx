import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { fetchGameTips } from '@/src/network/lobbyCalls';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';

const TIP_DURATION_MS = 4_000;
/** The request for tips must name a variant of the game. All variants show the tips of this one. */
const TIPS_GAME_ID = 229;

export function TipsView() {
  const tips = useTips();
  const [index, setIndex] = useState(0);
  useEffect(() => {
    if (tips.length < 2) return;
    const timer = setTimeout(() => setIndex((index + 1) % tips.length), TIP_DURATION_MS);
    return () => clearTimeout(timer);
  }, [index, tips]);
  return (
    // `collapsable`: see "Views that Android and iOS flatten" in docs/gotchas.md.
    <View collapsable={false} aria-hidden={tips.length === 0} style={[styles.box, tips.length === 0 && styles.hidden]}>
      <View style={styles.banner}>
        <Image source={lobbyImages.gameTips} width={normalize(162)} height={normalize(30)} />
      </View>
      <Image source={lobbyImages.mathcmakingTips} width={normalize(24)} height={normalize(24)} />
      <Text fontSize={12} flex={1} numberOfLines={3}>
        {tips[index]}
      </Text>
      <Text fontSize={11} color={COLORS.White5}>{`${index + 1} / ${tips.length}`}</Text>
    </View>
  );
}

function useTips(): string[] {
  const [tips, setTips] = useState<string[]>([]);
  useEffect(() => {
    void fetchGameTips(TIPS_GAME_ID).then((result) => {
      const list: unknown = result.isError ? [] : result.data;
      if (Array.isArray(list)) setTips(list.filter((tip) => tip && typeof tip === 'string'));
    });
  }, []);
  return tips;
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    alignSelf: 'stretch',
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(10),
    // Space for three lines, so that the layout doesn't jump when the tip changes.
    height: normalize(92),
    padding: normalize(14),
    paddingTop: normalize(20),
  },
  hidden: { opacity: 0 },
  // No width in percent: phones would calculate it without the padding of the box, browsers with it.
  banner: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: -normalize(15) },
});
