/*
 * Explains how the earnings from one game or one match come about. The route parameters decide
 * between two contents: a match arrives complete and is drawn as it is, while a game is fetched
 * for a chosen period and read from the shared affiliate store. Both end in the same breakdown
 * card, which evens out the different field names of the two sources. The fetch uses the same
 * action as the list of matches, with another game type.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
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
import { openDownloadDialog } from '../openDownloadDialog';
import type { Earning } from '../records';
import type { GameCardData } from '../routes';
import { dispatch, useAffiliate, useCallState } from '../useAffiliate';

const text = textsOf('settlementDetails');

/** Shows what an affiliate earned from one game and its variants, or from one fantasy match. */
export function SettlementDetails({ route, navigation }: ScreenProps<'SettlementDetails'>) {
  // Everything except `matchDetails` describes the tapped card. Without parameters, `card` is an
  // empty object and the content for games is shown with its default values.
  const { matchDetails, ...card } = route.params ?? {};
  // The choice is made between two components and not inside one, because the content for games
  // uses hooks that fetch on opening. This way a match starts no such request.
  const props = { card, onBack: navigation.goBack };
  return matchDetails ? <MatchContent {...props} match={matchDetails} /> : <GameContent {...props} />;
}

// The server names some fields differently for games and for matches.
const followersIn = (earning: Earning) => earning.followersPlayedPaidGame || earning.followersPlayedPaidContest;
/**
 * `||` passes over 0 as well as a missing value: earnings of 0 in the first field and 50 in the
 * second give 50. If both are 0, the result is still 0.
 */
const netCommissionIn = (earning: Earning) => earning.influencerEarnings || earning.netEarnings;

/**
 * What both contents need. For a match, the figures on the card fill the head; for a game, just
 * its id, name and image are used.
 */
interface Props {
  card: GameCardData;
  onBack: () => void;
}

/**
 * Keeps the chosen period and requests the figures for it. Head card, list and breakdown all read
 * the same `details`, so they change together when an answer arrives.
 */
function GameContent({ card, onBack }: Props) {
  // The id of the card is the game type of the requests and of the download dialog. A missing id
  // is read as 0.
  const { id: gameType = 0, name = '', image } = card;
  const [filter, setFilter] = useState(LIFETIME_FILTER_ID);
  const { gamewiseDetails: details } = useAffiliate();
  // The breakdown waits for `loaded` and for at least one variant. Its condition is a ternary
  // because a length of 0 joined with `&&` would itself be rendered.
  const state = useCallState(fetchGameSettlements);
  const fetchPeriod = (period: number) => {
    // `SettlementFilter` offers only two periods: lifetime and today.
    const { start, end } = getDateRange(1);
    // The request takes its limits as milliseconds, so the dates are converted here. They are
    // worked out anew for each request, so a refresh after midnight asks for the new day.
    const today = { startEpoch: start.getTime(), endEpoch: end.getTime() };
    // `settled` only matters for fantasy matches.
    const query = { offset: 0, gameType, settled: false, filter: period };
    // For the lifetime period the condition gives false, and spreading false adds no fields. The
    // request then has no start or end; for today it has both.
    dispatch(fetchGameSettlements({ ...query, ...(period !== LIFETIME_FILTER_ID && today) }));
  };
  // On opening, `filter` still has its initial value, so the first request is for the whole
  // lifetime.
  const fetchAtStart = useEffectEvent(() => fetchPeriod(filter));
  useEffect(() => fetchAtStart(), []);
  // Passes the period on directly, since `filter` keeps the old value until the next render. The
  // refresh and retry callbacks run after that render and can use `filter`.
  const selectPeriod = (period: number) => {
    setFilter(period);
    fetchPeriod(period);
  };
  return (
    <Screen
      title={stringFormatting(text('title'), [name])}
      onBack={onBack}
      refresh={{ start: () => fetchPeriod(filter) }}
    >
      {/* The tapped card may be of another period. */}
      <GameSettlementCard
        isHead
        name={name}
        image={image}
        followers={followersIn(details)}
        earning={netCommissionIn(details)}
      />
      <SettlementTitlebar
        title={stringFormatting(text('earnFrom'), [name])}
        onDownloadPress={() => openDownloadDialog({ filterBy: 'variants', gameType })}
      />
      <SettlementFilter currentFilter={filter} setCurrentFilter={selectPeriod} />
      <GameSettlementList
        state={state}
        onRetry={() => fetchPeriod(filter)}
        data={details.summary}
        currentFilter={filter}
      />
      {state === 'loaded' && details.summary?.length ? <BreakdownCard earning={details} /> : null}
    </Screen>
  );
}

/**
 * Draws a match entirely from the route parameters: it has no state, no refresh and no loading
 * phase. The head repeats the figures of the tapped card, and the breakdown uses the full record.
 * The report is requested only when the button is pressed.
 */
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
    <BreakdownCard earning={match} />
  </Screen>
);

/** Shows how the earnings are calculated. */
const BreakdownCard = ({ earning }: { earning: Earning }) => (
  <Breakdown
    head={
      <TXText
        role="heading"
        type={fontType.BC_14}
        weight={FONTS.semiBold}
        color={THEME.onWhite.text}
        style={styles.heading}
      >
        {text('settleDetails')}
      </TXText>
    }
    rows={[
      [text('followParticipated'), countText(followersIn(earning))],
      [text('totalAmountFollow'), moneyText(earning.followersWinAmount || earning.followersWinnings)],
      [text('yourCommission'), moneyText(earning.totalEarnings)],
      [text('tax'), moneyText(earning.tdsDeducted)],
    ]}
    total={[text('netCommission'), moneyText(netCommissionIn(earning))]}
  />
);

/**
 * The heading brings its own margins at the sides and the top; the rows and the total are laid out
 * by `Breakdown`.
 */
const styles = StyleSheet.create({
  heading: { marginHorizontal: normalize(16), marginTop: normalize(16) },
});
