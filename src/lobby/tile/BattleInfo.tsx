import { LinearGradient } from 'expo-linear-gradient';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { labelInBrowser } from '@/device/screenReader';
import { normalize, roundTo2, Shimmer } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { useShallowSelector } from '@/src/core/store';
import { useServerClock } from '@/src/network/useServerClock';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';
import { type BattleKind, battleKind } from '../entry/battleKind';
import { ownSearch } from '../entry/ownSearch';
import { PlayButton } from '../entry/PlayButton';
import { areFreeBattlesUsedUp } from '../entry/playButtonState';
import { BattleInfoExpanded } from './BattleInfoExpanded';
import { BattleInfoStyles, ScheduledLiveTopRowColors } from './BattleInfoStyles';
import { BattlePrizeItem } from './BattlePrizeItem';
import { battlePhase } from './battlePhase';
import { clearBattleReminderAction } from './battleReminders';
import { Corner } from './Corner';
import { contestCardClicked, prizesShown } from './events';
import { GradientBorder } from './GradientBorder';
import { Mask } from './Mask';
import { PlayButtonText } from './PlayButtonText';
import { tagOf, tileCorner } from './tileCorner';

interface BattleInfoProps {
  battleId: number | string;
  /** The position in the list, from 1, for analytics. */
  index?: number;
  /** Whether the tile is part of the dialog that explains a contest. There, only its buttons respond to taps. */
  isInDialog?: boolean;
}

/** The tile of a battle in the lobby: its players, prize, entry fee and status. */
export const BattleInfo = memo(({ battleId, ...props }: BattleInfoProps) => {
  const battle = useShallowSelector((state) => state.cashGame.battles[battleId]);
  return battle ? <Tile battle={battle} {...props} /> : null;
});

/** Imported on demand, so that the first screen doesn't have to wait for it. */
const showSearch = async (battleId: number) =>
  (await import('@/src/matchmaking/openSearch')).openRunningSearch(battleId);

function Tile({ battle, index, isInDialog }: Omit<BattleInfoProps, 'battleId'> & { battle: BattleTile }) {
  const { battleID } = battle;
  const contest = useShallowSelector((state) => state.cashGame.contestDetails[battleID]);
  /** The player is searching for opponents in this battle. */
  const isSearched = useShallowSelector((state) => ownSearch(battleID, state) === 'here');
  const kind = battleKind(battle, contest);
  const card = <Card battle={battle} index={index} kind={kind} isSearched={isSearched} />;
  const testID = `battle ${battleID}`;
  if (kind === 'battle' || isInDialog) return <View testID={testID}>{card}</View>;

  const openContest = () => {
    contestCardClicked(battleID, kind === 'instant', isSearched);
    if (isSearched) void showSearch(battleID);
    else updateDialogAction('CONTEST_CONFIRMATION', { battleId: battleID, source: 'CONTEST_CARD_CLICK' });
  };
  return (
    // Not a button, as it contains other buttons. Screen readers use those.
    <TouchableView
      role="none"
      accessible={false}
      // The Tab key stops here: with a keyboard, there is no other way to open the dialog.
      aria-label={labelInBrowser('Contest details')}
      testID={testID}
      activeOpacity={0.9}
      onPress={openContest}
    >
      {card}
    </TouchableView>
  );
}

const colorsOf = (kind: BattleKind) => BattleInfoStyles[kind === 'battle' ? BATTLE_TYPE.BATTLE : BATTLE_TYPE.CONTEST];

interface CardProps {
  battle: BattleTile;
  index?: number;
  kind: BattleKind;
  /** The player is searching for opponents in this battle. */
  isSearched: boolean;
}

function Card({ battle, index, kind, isSearched }: CardProps) {
  const { battleID, winnerCount, battleRewardType } = battle;
  const status = useShallowSelector((state) => state.cashGame.battlesStatus[battleID]?.value);
  const searchEnd = useShallowSelector(({ gameSearch }) => (isSearched ? Number(gameSearch.gameState.endTs) : 0));
  const isLive = useServerClock((now) => battlePhase(battle, now) !== 'upcoming');
  useClearReminder(battleID, isLive);
  const [isExpanded, setIsExpanded] = useState(false);
  const togglePrizes = () => {
    if (!isExpanded) prizesShown(battle);
    setIsExpanded(!isExpanded);
  };
  const isContest = kind !== 'battle';
  const { cardColors, borderColors, primaryTextColor: textColor } = colorsOf(kind);
  return (
    <GradientBorder borderRadius={normalize(10)} gradColor={borderColors} disableBorder={!borderColors}>
      <LinearGradient colors={cardColors} locations={[0.14, 0.98]} start={RIGHT} end={LEFT} style={styles.card}>
        <TopRow battle={battle} kind={kind} status={status} isLive={isLive} searchEnd={searchEnd} />
        {/* The line comes to rest, as phones redraw the screen while anything moves, even out of sight. */}
        {isContest && <Shimmer height={1} width="100%" color="#F4B016" duration={3_000} opacity={1} sweeps={3} />}
        <Row style={styles.body}>
          <BattlePrizeItem
            gameID={battle.gameID}
            prizePool={battle.winnerPrizeAmount}
            prizeType={battleRewardType}
            winnerCount={winnerCount}
            isInfoExpanded={isExpanded}
            handleExpand={togglePrizes}
            textColor={textColor}
          />
          {areFreeBattlesUsedUp(battle) && <Mask />}
          <Entry
            battle={battle}
            index={index}
            status={status}
            isLive={isLive}
            isSearched={isSearched}
            textColor={textColor}
          />
        </Row>
        {isExpanded && winnerCount > 1 && (
          <BattleInfoExpanded
            prizeBreakupTile={battle.prizeBreakup[0]?.prizeBreakupTile}
            rewardType={battleRewardType}
            textHeaderColor={textColor}
            textBodyColor={textColor}
          />
        )}
      </LinearGradient>
    </GradientBorder>
  );
}

/** Removes the player's reminder for a timed table once that has opened. */
function useClearReminder(battleId: number, isLive: boolean) {
  const hasReminder = useShallowSelector(({ gameReminders }) => gameReminders.reminders.battle?.[battleId] ?? false);
  useEffect(() => {
    if (isLive && hasReminder) clearBattleReminderAction(battleId);
  }, [isLive, hasReminder, battleId]);
}

interface PartProps {
  battle: BattleTile;
  /** The tile's current status text, for example about a waiting player. */
  status?: string;
  /** False before a timed table opens. */
  isLive: boolean;
}

interface TopRowProps extends PartProps {
  kind: BattleKind;
  /** When the player's own search in this battle ends, in server time; 0 without one. */
  searchEnd: number;
}

/** The number of players, and the tile's corner. */
function TopRow({ battle, kind, status, isLive, searchEnd }: TopRowProps) {
  const isSearching = useServerClock((now) => now < searchEnd);
  const isContest = kind !== 'battle';
  const { topRowColors, primaryTextColor } = colorsOf(kind);
  const corner = tileCorner(battle, { kind, status, isSearching });
  return (
    <LinearGradient
      colors={isLive && battle.isScheduled && !isContest ? ScheduledLiveTopRowColors : topRowColors}
      style={[lobbyStyles.topRowContainer, styles.topRow]}
    >
      <Text fontSize={12} weight="semibold" color={primaryTextColor} numberOfLines={1}>
        {`${battle.numberOfPlayers} Player • ${battle.winnerCount} Winner`}
      </Text>
      {corner.shows === 'noFreeBattles' && <Mask />}
      <Corner battle={battle} corner={corner} isLive={isLive} isContest={isContest} searchEnd={searchEnd} />
    </LinearGradient>
  );
}

interface EntryProps extends PartProps {
  index?: number;
  /** The player is searching for opponents in this battle. */
  isSearched: boolean;
  textColor: string;
}

/** Unlike a tap on the tile, the button enters a contest without first opening the dialog that explains it. */
const Entry = ({ battle, index, status, isLive, isSearched, textColor }: EntryProps) => (
  <View style={styles.entry}>
    <PlayButton
      battleId={battle.battleID}
      index={index}
      isLive={isLive}
      tag={tagOf(battle)}
      source="Lobby"
      templateStatus={status ?? null}
      ignoreContestConfirmation
      enableInstantButton
    />
    <PlayButtonText
      entryValue={battle.entryValue}
      rewardUsed={roundTo2(battle.walletApplied)}
      remainingFreeBattles={battle.freeBattlesRemaining}
      freeBattleGlobalLimitExpired={battle.freeBattleGlobalLimitExpired}
      textColor={textColor}
      searchActiveOnCurrentTemplate={isSearched}
    />
  </View>
);

const RIGHT = { x: 1, y: 0.5 };
const LEFT = { x: 0, y: 0.5 };

const styles = StyleSheet.create({
  card: { borderRadius: normalize(10), minHeight: normalize(104), overflow: 'hidden' },
  topRow: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  body: { flex: 1, gap: normalize(8), padding: normalize(12) },
  entry: { alignItems: 'center', gap: normalize(4) },
});
