import { useEffect, useEffectEvent, useState } from 'react';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { countText, moneyText } from '../amounts';
import { Breakdown } from '../components/Breakdown';
import { GameSettlementCard } from '../components/GameSettlementCard';
import { GameSettlementList } from '../components/GameSettlementList';
import { SettlementFilter } from '../components/SettlementFilter';
import { SettlementTitlebar } from '../components/SettlementTitlebar';
import { getDateRange } from '../dateRanges';
import { downloadMatchReport, fetchGameSettlements, LIFETIME_FILTER_ID } from '../influencerActions';
import { openDownload } from '../openDownload';
import type { Earning } from '../records';
import type { GameCardData } from '../routes';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('settlementDetails');

/** Shows the settlements of one game with its variants, or of one fantasy match. */
export function SettlementDetails({ route, navigation }: ScreenProps<'SettlementDetails'>) {
  const { matchDetails, ...card } = route.params ?? {};
  const props = { card, onBack: navigation.goBack };
  return matchDetails ? <MatchContent {...props} match={matchDetails} /> : <GameContent {...props} />;
}

interface Props {
  card: GameCardData;
  onBack: () => void;
}

function GameContent({ card, onBack }: Props) {
  const { id = 0, name = '', image, followers, earning } = card;
  const [filter, setFilter] = useState(LIFETIME_FILTER_ID);
  const { gamewiseDetails: details } = useAffiliate();
  const state = useCallState(fetchGameSettlements);
  const fetch = (chosen: number) => {
    const { start, end } = getDateRange(1);
    const today = { startEpoch: start.getTime(), endEpoch: end.getTime() };
    const query = { offset: 0, gameType: id, settled: false, filter: chosen };
    dispatch(fetchGameSettlements({ ...query, ...(chosen !== LIFETIME_FILTER_ID && today) }));
  };
  const open = useEffectEvent(() => fetch(filter));
  useEffect(() => open(), []);
  const show = (chosen: number) => {
    setFilter(chosen);
    fetch(chosen);
  };
  return (
    <Screen
      title={stringFormatting(text('title'), [name])}
      onBack={onBack}
      refresh={{ isRunning: false, start: () => fetch(filter) }}
    >
      <GameSettlementCard isHead name={name} image={image} followers={followers} earning={earning} />
      <SettlementTitlebar
        title={stringFormatting(text('earnFrom'), [name])}
        onDownloadPress={() => openDownload({ of: 'variants', gameType: id })}
      />
      <SettlementFilter currentFilter={filter} setCurrentFilter={show} />
      <GameSettlementList state={state} onRetry={() => fetch(filter)} data={details.summary} currentFilter={filter} />
      {state === 'shown' && details.summary?.length ? <BreakdownCard of={details} /> : null}
    </Screen>
  );
}

const MatchContent = ({
  card: { name = '', image, followers, earning },
  match,
  onBack,
}: Props & { match: Earning }) => (
  <Screen
    title={stringFormatting(text('title'), [name])}
    onBack={onBack}
    footer={
      <MainButton title={text('downReport')} onPress={() => dispatch(downloadMatchReport(match.matchId ?? ''))} />
    }
  >
    <GameSettlementCard isHead name={name} image={image} followers={followers} earning={earning} />
    <SettlementTitlebar title={stringFormatting(text('earnFrom'), [name])} />
    <BreakdownCard of={match} />
  </Screen>
);

/** The server uses different field names for games and for matches. */
const BreakdownCard = ({ of }: { of: Earning }) => (
  <>
    <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold}>
      {text('settleDetails')}
    </TXText>
    <Breakdown
      rows={[
        [text('followParticipated'), countText(of.followersPlayedPaidGame || of.followersPlayedPaidContest)],
        [text('totalAmountFollow'), moneyText(of.followersWinAmount || of.followersWinnings)],
        [text('yourCommission'), moneyText(of.totalEarnings)],
        [text('tax'), moneyText(of.tdsDeducted)],
      ]}
      total={[text('netCommission'), moneyText(of.influencerEarnings || of.netEarnings)]}
    />
  </>
);
