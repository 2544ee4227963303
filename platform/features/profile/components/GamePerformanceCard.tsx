/*
 * Shows a game's totals in a card with up to two separate touch areas: the summary, which opens
 * the detailed statistics, and a button to play. The entry's `type` decides the title, the
 * picture, whether the statistics can be opened and whether the button appears. The card keeps no
 * state, and what happens on play is left to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { APP_TYPE } from '@/platform/core/constants';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { PerformanceEntry } from '../performance';
import { GAMES, STAT_CATEGORY, type StatCategory } from '../profileTables';
import { TwoLineInfo } from './TwoLineInfo';

/**
 * Links a game's name in the totals to the type of the app that offers it, so that `isPlayable`
 * can compare it with the running app. Outside the Play Store edition, the casual app thus shows
 * the button for `GAMES.CASUAL` but not for `GAMES.RUMMY`. A game that is added to the platform
 * needs an entry here, or its button appears in whichever app shows the card.
 */
const APP_OF: Record<string, string> = {
  [GAMES.RUMMY]: APP_TYPE.RUMMY,
  [GAMES.CASUAL]: APP_TYPE.CASUAL,
  [GAMES.POKER]: APP_TYPE.POKER,
  [GAMES.FANTASY]: APP_TYPE.FANTASY,
};

/** Whether this app offers the game. The server may send totals of other games of the platform too. */
function isPlayable(game: string): boolean {
  // In the Play Store edition, only these two games get a button, so this app's own game has none.
  if (isPaidPlaystoreFlavour() && game !== GAMES.RUMMY && game !== GAMES.FANTASY) return false;
  // An unknown game counts as one of this app.
  return (APP_OF[game] ?? TorvexPlatform.getAppType()) === TorvexPlatform.getAppType();
}

interface Props {
  entry: PerformanceEntry;
  onPlay: () => void;
}

/** A card in the profile with a game's lifetime totals. A tap opens the totals of each variant. */
export function GamePerformanceCard({ entry: { type, stats }, onPlay }: Props) {
  const isRummy = type === GAMES.RUMMY;
  const title = isRummy ? 'Rummy' : 'Battles';
  // The keys of `STAT_CATEGORY` are in upper case, so a type such as 'Casual' is looked up as
  // 'CASUAL'. The cast in `openStats` relies on the `in` check below, which leaves the summary
  // without a press handler if there is no such category.
  const category = type.toUpperCase();
  const openStats = () => openPlatformDialog('PROFILE_STATS', { type: category as StatCategory });
  return (
    <View style={styles.card}>
      <OpacitySurface onPress={category in STAT_CATEGORY ? openStats : undefined} style={styles.summary}>
        <View style={styles.title}>
          <Image source={{ uri: isRummy ? CdnImages.rummy : CdnImages.casual }} style={styles.picture} />
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text}>
            {title}
          </TXText>
        </View>
        <View style={styles.stats}>
          {stats.map(({ title: label, value, type: icon }) => (
            <TwoLineInfo key={label} title={value} label={label} type={icon} />
          ))}
        </View>
      </OpacitySurface>
      {isPlayable(type) && (
        <OpacitySurface onPress={onPlay} style={styles.play}>
          <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.success}>
            {`Play ${title}`}
          </TXText>
        </OpacitySurface>
      )}
    </View>
  );
}

/**
 * `play` is positioned over the top right corner of the card, outside the summary's touch area in
 * the tree, so that it handles its own taps. Its offsets equal the card's padding and its minimum
 * height equals that of `title`, which places it beside the title and above the statistics. A
 * change to one of these values needs the same change to the other.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(16), padding: normalize(16) },
  summary: { gap: normalize(12) },
  title: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), minHeight: 48 },
  picture: { height: normalize(32), width: normalize(32) },
  stats: { flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
  play: {
    alignItems: 'center',
    borderColor: THEME.onWhite.success,
    borderRadius: normalize(14),
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: normalize(12),
    position: 'absolute',
    right: normalize(16),
    top: normalize(16),
  },
});
