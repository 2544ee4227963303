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
import { FANTASY_GAME_TYPE, fetchGameSettlements } from '../influencerActions';
import { openDownload } from '../openDownload';
import type { Earning } from '../records';
import { SPORT_TYPES } from '../tables';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('settlementDetails');
const PAGE = 10;

/** Lists the settlements of fantasy matches. */
export function MatchSettlements({ route, navigation }: ScreenProps<'MatchSettlements'>) {
  const { name = '', image, followers, earning } = route.params ?? {};
  const [isSettled, setSettled] = useState(true);
  const { fantasySummary: matches, fantasyDetails } = useAffiliate();
  const state = useCallState(fetchGameSettlements);
  const hasMore = matches.length < (fantasyDetails.numberOfMatches ?? 0);
  /** The offset is the number of loaded matches, so that a page that failed is requested again. */
  const fetch = (offset: number, settled = isSettled) =>
    dispatch(
      fetchGameSettlements({
        limit: PAGE,
        offset,
        gameType: FANTASY_GAME_TYPE,
        settled,
        filter: 0,
        concat: offset > 0,
      }),
    );
  const open = useEffectEvent(() => fetch(0));
  useEffect(() => open(), []);
  const toggle = (settled: boolean) => {
    setSettled(settled);
    fetch(0, settled);
  };
  return (
    <Screen
      title={stringFormatting(text('title'), [name])}
      onBack={navigation.goBack}
      refresh={{ isRunning: false, start: () => fetch(0) }}
    >
      <GameSettlementCard isHead name={name} image={image} followers={followers} earning={earning} />
      <SettlementToggle settled={isSettled} toggleSettlementState={toggle} />
      <SettlementTitlebar
        title={stringFormatting(text('earnFrom'), [name])}
        onDownloadPress={() => openDownload({ of: 'sports' })}
      />
      {state === 'loading' && <MatchListLoader items={8} customHeight={normalize(70)} />}
      {state !== 'loading' && matches.map((match) => <MatchCard key={match.id} match={match} isSettled={isSettled} />)}
      {state === 'failed' && <ApiFailed onRetry={() => fetch(matches.length)} />}
      {state === 'shown' && !matches.length && <EmptySettlementList />}
      {state === 'shown' && hasMore && <LoadMore onPress={() => fetch(matches.length)} />}
    </Screen>
  );
}

interface ToggleProps {
  settled: boolean;
  toggleSettlementState: (settled: boolean) => void;
}

function SettlementToggle({ settled, toggleSettlementState }: ToggleProps) {
  const filterText = textsOf('settlementFilter');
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

function MatchCard({ match, isSettled }: { match: Earning; isSettled: boolean }) {
  const { id, teamA = '', teamB = '', category, sportId, image, matchStartMillis, matchEndMillis } = match;
  const name = `${teamA} vs ${teamB}`;
  const followers = match.followersPlayedPaidContest;
  const earning = match.netEarnings;
  const card = { id, name, image, followers, earning };
  return (
    <GameSettlementCard
      {...card}
      category={SPORT_TYPES[category || String(sportId)]}
      gameEarning={match.gameEarning}
      game={match.game}
      match={{ isSettled, time: isSettled ? matchEndMillis : matchStartMillis }}
      onPress={() => navigate('SettlementDetails', { ...card, gameType: FANTASY_GAME_TYPE, matchDetails: match })}
    />
  );
}

const LoadMore = ({ onPress }: { onPress: () => void }) => (
  <MainButton isQuiet title={textsOf('vellionHome')('loadMore')} onPress={onPress} />
);

// The tabs have their own screen margins; these cancel them.
const styles = StyleSheet.create({ toggle: { margin: normalize(-16), marginBottom: normalize(-12) } });
