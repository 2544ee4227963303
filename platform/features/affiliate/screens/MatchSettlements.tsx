/*
 * Pages through the fantasy matches of an affiliate, split into finished and coming ones, and
 * opens the details of a tapped match. Every request goes through `fetchPage`, which replaces the
 * list in the store or adds to it depending on the offset. The list itself lives in the store,
 * while this component keeps just the chosen tab. While any page is loading, the cards give way to
 * a placeholder and return when the call ends.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { MainButton } from '@/platform/ui/MainButton';
import { MatchListLoader } from '@/platform/ui/MatchListLoader';
import { Screen } from '@/platform/ui/Screen';
import { Tabs } from '@/platform/ui/Tabs';
import { EmptySettlementList } from '../components/EmptySettlementList';
import { GameSettlementCard } from '../components/GameSettlementCard';
import { SettlementTitlebar } from '../components/SettlementTitlebar';
import { FANTASY_GAME_TYPE, fetchGameSettlements, LIFETIME_FILTER_ID } from '../influencerActions';
import { openDownloadDialog } from '../openDownloadDialog';
import type { Earning } from '../records';
import { SPORT_TYPES } from '../tables';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

/**
 * These are the same texts that the details screen uses, so a changed wording shows in both.
 */
const text = textsOf('settlementDetails');
const PAGE_SIZE = 10;

/** Lists what an affiliate earned from fantasy sports, match by match. */
export function MatchSettlements({ route, navigation }: ScreenProps<'MatchSettlements'>) {
  // The route parameters fill the title and the head card. They come from the screen that opened
  // this one and do not change with the tab or a refresh.
  const { name = '', image, followers, earning } = route.params ?? {};
  const [isSettled, setSettled] = useState(true);
  const { fantasySummary: matches, fantasyDetails } = useAffiliate();
  const state = useCallState(fetchGameSettlements);
  // With 20 matches listed and a total of 23 there is a further page. A missing total counts as 0,
  // which hides the button. The next request then has offset 20, limit 10 and `concat` true, so
  // the length of the list must equal the number of matches already fetched.
  const hasMore = matches.length < (fantasyDetails.numberOfMatches ?? 0);
  /** Loads the next page, after the first `offset` matches; 0 starts again with the first page. */
  const fetchPage = (offset: number, settled = isSettled) =>
    dispatch(
      fetchGameSettlements({
        limit: PAGE_SIZE,
        offset,
        gameType: FANTASY_GAME_TYPE,
        settled,
        filter: LIFETIME_FILTER_ID,
        concat: offset > 0,
      }),
    );
  // Takes the tab from the current render, so the effect below can run once on opening without
  // listing `isSettled` as a dependency.
  const fetchFirstPage = useEffectEvent(() => fetchPage(0));
  useEffect(() => fetchFirstPage(), []);
  // The new value is passed on directly, because `isSettled` keeps its old value in this closure
  // until the next render. Without the second argument, the request would ask for the tab that was
  // just left. Offset 0 also makes the new list replace the old one.
  const toggle = (settled: boolean) => {
    setSettled(settled);
    fetchPage(0, settled);
  };
  return (
    <Screen
      title={stringFormatting(text('title'), [name])}
      onBack={navigation.goBack}
      refresh={{ start: () => fetchPage(0) }}
    >
      <GameSettlementCard isHead name={name} image={image} followers={followers} earning={earning} />
      <SettlementToggle settled={isSettled} toggleSettlementState={toggle} />
      <SettlementTitlebar
        title={stringFormatting(text('earnFrom'), [name])}
        onDownloadPress={() => openDownloadDialog({ filterBy: 'sports' })}
      />
      {state === 'loading' && <MatchListLoader items={8} customHeight={normalize(70)} />}
      {state !== 'loading' && matches.map((match) => <MatchCard key={match.id} match={match} isSettled={isSettled} />)}
      {state === 'failed' && <ApiFailed onRetry={() => fetchPage(matches.length)} />}
      {state === 'loaded' && !matches.length && <EmptySettlementList />}
      {state === 'loaded' && hasMore && <LoadMore onPress={() => fetchPage(matches.length)} />}
    </Screen>
  );
}

interface ToggleProps {
  /** Whether matches that are over are shown, or those to come. */
  settled: boolean;
  toggleSettlementState: (settled: boolean) => void;
}

/**
 * Translates between the boolean of the screen and the two tab keys: true is `closed`, false is
 * `open`. The screen owns the choice, so this component has no state.
 */
function SettlementToggle({ settled, toggleSettlementState }: ToggleProps) {
  const filterText = textsOf('settlementFilter');
  // `as const` keeps the keys as literal types instead of plain strings, so they can be checked
  // against the values used for `shown` and `onShow`.
  const tabs = [
    { key: 'closed', title: filterText('closed') },
    { key: 'open', title: filterText('open') },
  ] as const;
  return (
    <View style={styles.toggle}>
      <Tabs tabs={tabs} shown={settled ? 'closed' : 'open'} onShow={(key) => toggleSettlementState(key === 'closed')} />
    </View>
  );
}

/**
 * Turns one match into a card. Finished matches show their end time and coming ones their start
 * time, which is why the card needs to know the tab.
 */
function MatchCard({ match, isSettled }: { match: Earning; isSettled: boolean }) {
  const { id, teamA = '', teamB = '', category, sportId, image, matchStartMillis, matchEndMillis } = match;
  const name = `${teamA} vs ${teamB}`;
  const followers = match.followersPlayedPaidContest;
  const earning = match.netEarnings;
  // `||` also skips an empty category. The lookup then uses the sport id as text, so `SPORT_TYPES`
  // is read with either kind of key.
  const sport = SPORT_TYPES[category || String(sportId)];
  // Used twice: as props of the card and as route parameters. The details screen therefore opens
  // with the same name, image, followers and earnings as the tapped card, and takes the rest from
  // `matchDetails`.
  const card = { id, name, image, followers, earning };
  return (
    <GameSettlementCard
      {...card}
      category={sport}
      // Additional earnings from another game, and its name.
      gameEarning={match.gameEarning}
      game={match.game}
      match={{ isSettled, time: isSettled ? matchEndMillis : matchStartMillis }}
      onPress={() => navigate('SettlementDetails', { ...card, gameType: FANTASY_GAME_TYPE, matchDetails: match })}
    />
  );
}

/**
 * Shown after a successful call. After a failure, the retry button of `ApiFailed` asks for the
 * same offset instead.
 */
const LoadMore = ({ onPress }: { onPress: () => void }) => (
  <MainButton isQuiet title={textsOf('vellionHome')('loadMore')} onPress={onPress} />
);

// `Tabs` has padding for the edge of the screen. These margins cancel it, because `Screen` has its own.
const styles = StyleSheet.create({ toggle: { margin: normalize(-16), marginBottom: normalize(-12) } });
