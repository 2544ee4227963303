import { ScrollView, StyleSheet, View } from 'react-native';
import { useFetched } from '@/platform/core/http/useFetched';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, SCREEN_HEIGHT } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isFreeApp, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { CdnImages } from '@/platform/ui/CdnImages';
import { DelayedSpinner } from '@/platform/ui/DelayedSpinner';
import { Image } from '@/platform/ui/Image';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import {
  type GameTotal,
  type GameTotals,
  getCasualGameSummary,
  getFantasyGameSummary,
  getPokerGameSummary,
  getRummyGameSummary,
} from '../calls';
import { type PerformanceStat, rupeeText } from '../performance';
import { GAMES, type StatCategory } from '../profileTables';
import { shareGameWinnings } from '../shareWinnings';
import { TwoLineInfo } from './TwoLineInfo';

interface Category {
  picture: 'rummy' | 'poker' | 'fantasy' | 'casual';
  name: string;
  /** What this game's matches are called. */
  matchesLabel: string;
  fetch: () => Promise<GameTotals | undefined>;
}

const CATEGORIES: Record<StatCategory, Category> = {
  RUMMY: { picture: 'rummy', name: 'Rummy', matchesLabel: 'Cash Games', fetch: getRummyGameSummary },
  POKER: { picture: 'poker', name: 'Poker', matchesLabel: 'Cash Games', fetch: getPokerGameSummary },
  FANTASY: { picture: 'fantasy', name: 'Fantasy', matchesLabel: 'Contests', fetch: getFantasyGameSummary },
  CASUAL: { picture: 'casual', name: 'Battles', matchesLabel: 'Battles', fetch: getCasualGameSummary },
};

/** The dialog with a game's lifetime totals, first for the whole game and then for each variant. */
export function ProfileStats({ type, onClose }: { type: StatCategory; onClose: () => void }) {
  const { picture, name, fetch } = CATEGORIES[type];
  const { fetched, retry } = useFetched(fetch);
  const totals = fetched.state === 'shown' ? fetched.value : undefined;
  // The response is like `{ Casual: …, 'Battles of 4 min': … }`, where `Casual` is the whole game.
  const total = totals?.[GAMES[type]];
  const variants = Object.entries(totals ?? {}).filter(([variant]) => variant !== GAMES[type]);
  return (
    <BottomSheet closable onDismiss={onClose} style={styles.sheet}>
      <View style={styles.summary}>
        <View style={styles.header}>
          <Image source={{ uri: CdnImages[picture] }} style={styles.picture} />
          <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.name}>
            {name}
          </TXText>
          {/* In the Play Store edition, winnings can't be shared. */}
          {!isPaidPlaystoreFlavour() && (
            <OpacitySurface
              aria-label="Share"
              onPress={() => void shareGameWinnings(total?.winning)}
              style={styles.share}
            >
              <MoreIcon name="share-network" size={normalize(20)} />
            </OpacitySurface>
          )}
        </View>
        {total && <Stats isLight stats={summaryStats(type, total)} />}
      </View>
      {fetched.state === 'loading' && (
        <View style={styles.loading}>
          <DelayedSpinner />
        </View>
      )}
      {fetched.state === 'failed' && (
        <View style={styles.failed}>
          <ApiFailed onRetry={retry} />
        </View>
      )}
      <ScrollView showsVerticalScrollIndicator={false} style={styles.variants}>
        {variants.map(([variant, variantTotal]) => (
          <View key={variant} style={styles.variant}>
            <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text}>
              {variant}
            </TXText>
            <Stats stats={variantStats(type, variantTotal)} />
          </View>
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

/** `type` names the icon: `WINNINGS_DISC` is the one on a coloured disc. */
const summaryStats = (type: StatCategory, { battle = 0, battleWon, winning }: GameTotal): PerformanceStat[] => [
  { title: `Total ${CATEGORIES[type].matchesLabel}`, value: battle },
  ...(type === 'FANTASY' ? [{ title: 'Total Contests Won', value: battleWon ?? 0 }] : []),
  ...(isFreeApp() ? [] : [{ title: 'Total Winnings', value: rupeeText(winning), type: 'WINNINGS_DISC' } as const]),
];

const variantStats = (type: StatCategory, { battle = 0, battleWon, winning }: GameTotal): PerformanceStat[] => [
  { title: CATEGORIES[type].matchesLabel, value: battle },
  ...(type === 'FANTASY' ? [{ title: 'Contests Won', value: battleWon ?? 0 }] : []),
  ...(isFreeApp() ? [] : [{ title: 'Winnings', value: rupeeText(winning), type: 'WINNING' } as const]),
];

const Stats = ({ stats, isLight }: { stats: PerformanceStat[]; isLight?: boolean }) => (
  <View style={styles.stats}>
    {stats.map(({ title, value, type }) => (
      <TwoLineInfo key={title} isLight={isLight} title={value} label={title} type={type} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  sheet: { backgroundColor: THEME.onWhite.card },
  summary: { backgroundColor: THEME.sheet, gap: normalize(12), padding: normalize(16) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  picture: { height: normalize(40), width: normalize(40) },
  name: { flex: 1 },
  share: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: 24,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
  loading: { alignItems: 'center', backgroundColor: THEME.sheet, height: normalize(160), justifyContent: 'center' },
  failed: { backgroundColor: THEME.sheet },
  variants: { flexGrow: 0, maxHeight: SCREEN_HEIGHT / 1.5 },
  variant: {
    borderBottomColor: THEME.onWhite.line,
    borderBottomWidth: 1,
    gap: normalize(8),
    padding: normalize(16),
  },
  stats: { flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
});
