/*
 * Announces the player's next tournament round and opens its table when no match is in the way. A
 * change of battleUrl or showFloatingInfo in the store runs the effect that either launches the
 * round or shows a toast. A round that becomes ready during a match is left to a timer, which
 * starts once that match is over. The card counts down until battleUrl is there and launches the
 * round on a tap.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { currentRoute, normalize } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { ShowToast } from '@/src/core/ShowToast';
import { sendAction } from '@/src/core/sendAction';
import { store, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Column } from '@/src/ui/Column';
import { CountDown } from '@/src/ui/countdown/CountDown';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { launchRound, wasOpened } from './launchRound';
import { TOURNAMENT_ACTIONS } from './state/tournament';

/**
 * Two announcements can follow closely: after a toast at 0 s, a battleUrl that arrives at 8 s
 * shows no second one, while at 12 s it would.
 */
const TOAST_GAP_MS = 10_000;
/** Long enough to see how the match has ended. */
const RESULT_MS = 3_000;
/**
 * The element type includes undefined so that includes() accepts a route that may be missing,
 * which then counts as no table.
 */
const TABLES: (string | undefined)[] = [ROUTE_NAMES.GameTable, ROUTE_NAMES.TournamentTable];

/** Announces the player's next round over whatever screen is open, and opens its table wherever nothing is played. */
export function LobbyWebsocketHandler() {
  const isAtTable = useIsAtTable();
  const { battleUrl, isWanted } = useShallowSelector(({ tournament }) => ({
    battleUrl: tournament.tournamentRoundInfo.battleUrl,
    isWanted: tournament.showFloatingInfo,
  }));
  const lastToast = useRef(0);
  // The route is read when the effect runs and is not a dependency, so leaving a table does not
  // run it again; useWaitingRound covers that case.
  useEffect(() => {
    if (!isWanted) return;
    const route = currentRoute();
    if (!TABLES.includes(route) || store.getState().gameTable.endGameScreenVisible) {
      if (battleUrl) launchRound(false);
    } else if (route === ROUTE_NAMES.GameTable && Date.now() - lastToast.current > TOAST_GAP_MS) {
      lastToast.current = Date.now();
      ShowToast(battleUrl ? 'Zave tournament has started' : 'Zave tournament is about to start');
    }
  }, [battleUrl, isWanted]);
  useWaitingRound(isAtTable);
  return isWanted && !isAtTable ? <RoundCard /> : null;
}

/** A round that has begun during another match opens once that is over or left: its table waits only for seconds. */
function useWaitingRound(isAtTable: boolean) {
  const isResultShown = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  // Going from a result to the lobby keeps this true, so the timer below is not restarted. It is
  // also true without any match, such as on a first mount in the lobby.
  const isMatchOver = isResultShown || !isAtTable;
  useEffect(() => {
    // The lobby's line may have been away when it told that this round is over.
    const battleUrl = roundTable();
    // A round whose table was never opened must stay in the store, because the timer below still
    // has to launch it.
    if (isResultShown && battleUrl && wasOpened(battleUrl)) sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
  }, [isResultShown]);
  useEffect(() => {
    if (!isMatchOver) return;
    const timer = setTimeout(() => {
      // Read when the timer fires, so that a table announced or cleared during the pause is taken
      // into account.
      const battleUrl = roundTable();
      // Who has left a round is not taken back to it.
      if (battleUrl && !wasOpened(battleUrl)) launchRound(false);
    }, RESULT_MS);
    // Cancels the launch if another match begins within the pause.
    return () => clearTimeout(timer);
  }, [isMatchOver]);
}

const roundTable = () => store.getState().tournament.tournamentRoundInfo.battleUrl;

function useIsAtTable() {
  const [isAtTable, setIsAtTable] = useState(() => TABLES.includes(currentRoute()));
  // An event without isGameTable counts as being away from the tables. What on() returns serves as
  // the effect's cleanup.
  useEffect(
    () => uiEventBus.on(EM_UI_EVENTS.SCREEN_CHANGE, ({ isGameTable = false }) => setIsAtTable(isGameTable)),
    [],
  );
  return isAtTable;
}

function RoundCard() {
  const { tourInfo, battleUrl, notificationTime, rewardType } = useShallowSelector(({ tournament }) => {
    const { tournamentId = 0 } = tournament.tournamentRoundInfo.tourInfo ?? {};
    const rewardType = tournament.tournamentList[tournamentId]?.battleRewardType;
    return { ...tournament.tournamentRoundInfo, rewardType };
  });
  return (
    <TouchableView style={styles.card} onPress={() => launchRound(true)}>
      <Image source={lobbyImages.tournamentPopupTrophy} width={BADGE} height={BADGE} style={styles.badge} />
      <Column style={styles.content}>
        <Row style={styles.prize}>
          <Image source={lobbyImages.tournamentTrophy} width={normalize(10)} height={normalize(10)} />
          <PrizeAmountWithType
            prizePool={tourInfo?.prizeAmount ?? 0}
            battleRewardType={rewardType}
            fontSize={10}
            weight="semibold"
            color={COLORS.Night60}
          />
        </Row>
        <Text fontSize={12} weight="semibold" color={COLORS.Night100}>
          {tourInfo?.roundName}
        </Text>
        <Row style={styles.pill}>
          <Text fontSize={10} weight="semibold">
            {battleUrl ? 'Ongoing' : 'Starts in '}
          </Text>
          {!battleUrl && <StartCount key={notificationTime} />}
        </Row>
      </Column>
    </TouchableView>
  );
}

function StartCount() {
  // Computed once per mount; the key on notificationTime remounts the component for a new
  // notification. A timeToStart of 15000 received 4000 ms ago gives (15000 - 4000) / 1000 = 11
  // seconds.
  const [seconds] = useState(() => {
    const { timeToStart = 0, notificationTime = Date.now() } = store.getState().tournament.tournamentRoundInfo;
    return (timeToStart - (Date.now() - notificationTime)) / 1000;
  });
  const finish = () => {
    sendAction(TOURNAMENT_ACTIONS.CLEAR_FLOATING_INFO);
    // The table may have been announced while the line was away.
    gameLobbyVariables.lobbyConnection?.reconnectWS();
  };
  return <CountDown type="S" countDownTime={seconds} onFinish={finish} textStyle={styles.count} />;
}

/**
 * Must stand above the styles, which read it as soon as the module loads.
 */
const BADGE = normalize(15);

const styles = StyleSheet.create({
  card: {
    backgroundColor: COLORS.White,
    borderColor: COLORS.Purple3,
    borderRadius: normalize(10),
    borderWidth: 1,
    bottom: normalize(150),
    position: 'absolute',
    right: 1,
    zIndex: 1,
  },
  badge: { left: -BADGE / 2, position: 'absolute', top: -BADGE / 2 },
  content: { alignItems: 'center', gap: normalize(2), padding: normalize(8) },
  prize: { gap: normalize(3) },
  pill: {
    backgroundColor: '#44A459',
    borderRadius: normalize(10),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(2),
  },
  count: { color: COLORS.White, fontSize: normalize(10) },
});
