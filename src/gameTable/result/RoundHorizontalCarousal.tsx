import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useScreenOn } from '@/device/wakeLock';
import { labelShadow, normalize, portraitWidth, THEME } from '@/platform';
import { TournamentState } from '@/protocol/lobbyValues';
import { store, useShallowSelector } from '@/src/core/store';
import { endGameImports } from '@/src/images/tableImages';
import { NetworkState } from '@/src/matchmaking/NetworkState';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { DEFAULT_BYE_MS } from '@/src/tournament/reconnectIfRoundIsMissing';
import { CountDown } from '@/src/ui/countdown/CountDown';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../engine/gameTableVariables';
import { CircularProgressBar } from '../screen/players/CircularProgressBar';
import { CarouselRoundStatus, nextRoundOf, type RoundItem, roundItems } from './rounds';

/** A tournament's rounds, with a countdown to the next, which opens automatically. Empty for players who are out. */
export function RoundHorizontalCarousal() {
  // Read only once, since leaving the page clears the store.
  const [next] = useState(() => nextRoundOf(store.getState()));
  const [tournamentId = 0] = useState(() => store.getState().gameTable.tournamentInfo.id);
  const isCalledOff = useShallowSelector(
    ({ tournament }) => tournament.tournamentList[tournamentId]?.desc?.state === TournamentState.CANCELLED,
  );
  const bye = useShallowSelector(({ tournament }) => tournament.tournamentByeInfo);
  // While this is set, `emitNetworkEvent` reports the connection's state. `NetworkState` below tracks it in analytics.
  useEffect(() => {
    gameTableVariables.OnTournamentEndGameScreen = true;
    return () => {
      gameTableVariables.OnTournamentEndGameScreen = false;
    };
  }, []);
  if (!next) return null;
  if (isCalledOff) {
    return (
      <Text fontSize={16} textAlign="center">
        There is no next round: the tournament was called off.
      </Text>
    );
  }
  if (bye.tourInfo?.tournamentId !== tournamentId) return <Rounds {...next} />;
  // The player skips the next round.
  const startsInMs = bye.timeToStart || DEFAULT_BYE_MS;
  return (
    <Rounds key={bye.notificationTime} {...next} currentRoundNo={next.currentRoundNo + 1} startsInMs={startsInMs} />
  );
}

function Rounds({ totalRounds, currentRoundNo, startsInMs }: NonNullable<ReturnType<typeof nextRoundOf>>) {
  const list = useRef<ScrollView>(null);
  const [isCountingDown, setIsCountingDown] = useState(true);
  useScreenOn('nextRound', isCountingDown);
  return (
    <View style={styles.page}>
      <ScrollView
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.fullWidth}
        contentContainerStyle={styles.list}
        onContentSizeChange={() => list.current?.scrollTo({ x: ROUND_WIDTH * currentRoundNo, animated: true })}
      >
        {roundItems(totalRounds, currentRoundNo).map((round) => (
          <SingleRound
            key={round.id}
            round={round}
            nextRoundStartsIn={startsInMs}
            lastRound={round.roundName === totalRounds}
          />
        ))}
      </ScrollView>
      <Row contentGravity="center" style={styles.start}>
        <Text fontSize={16}>Next round will start in</Text>
        {/* "MS": minutes and seconds. */}
        <CountDown
          type="MS"
          countDownTime={startsInMs / 1000}
          onFinish={() => setIsCountingDown(false)}
          textStyle={styles.count}
        />
      </Row>
      <NetworkState />
    </View>
  );
}

interface SingleRoundProps {
  round: RoundItem;
  /** In milliseconds. */
  nextRoundStartsIn: number;
  lastRound: boolean;
}

function SingleRound({ round, nextRoundStartsIn, lastRound }: SingleRoundProps) {
  const { roundName: roundNumber, roundStatus } = round;
  const isDone = roundStatus === CarouselRoundStatus.DONE;
  // The empty space at either end of the list, with which the first and the last round can be centred.
  if (roundStatus === CarouselRoundStatus.DUMMY) return <View style={styles.sideSpace} />;
  return (
    <>
      <View aria-label={`Round ${roundNumber}`} style={styles.round}>
        {roundStatus === CarouselRoundStatus.NEXT && <CountdownRing durationMs={nextRoundStartsIn} />}
        <LinearGradient colors={isDone ? GREEN : PURPLE} style={styles.circle}>
          <Text fontSize={20} weight="bold" style={isDone && labelShadow}>
            {roundNumber}
          </Text>
        </LinearGradient>
        {isDone && (
          <Image
            source={endGameImports.tournamentTick}
            width={normalize(14)}
            height={normalize(14)}
            style={styles.tick}
          />
        )}
      </View>
      {!lastRound && <View style={[styles.connector, { backgroundColor: isDone ? GREEN[0] : PURPLE[0] }]} />}
    </>
  );
}

function CountdownRing({ durationMs }: { durationMs: number }) {
  const [end] = useState(() => TimeSyncUtil.getCurrentTime() + durationMs);
  return (
    <View style={styles.ring}>
      <CircularProgressBar
        endsAt={end}
        fullMs={Math.max(1, durationMs)}
        isRunning
        size={RING_SIZE}
        width={normalize(2)}
        color={COLORS.Green2}
        trackColor={COLORS.White1}
      />
    </View>
  );
}

const CIRCLE_SIZE = normalize(36);
const CONNECTOR_WIDTH = normalize(20);
const ROUND_WIDTH = CIRCLE_SIZE + CONNECTOR_WIDTH;
const RING_SIZE = normalize(47);
const GREEN = THEME.mainAction;
const PURPLE = [COLORS.Purple, COLORS.purple6] as const;

const styles = StyleSheet.create({
  page: { gap: normalize(8) },
  /** Extends beyond the page's margins, so that the next round can be centred. */
  fullWidth: { marginHorizontal: normalize(-16) },
  list: { alignItems: 'center', height: normalize(64) },
  sideSpace: { height: 1, width: portraitWidth / 2 - normalize(20) },
  round: { alignItems: 'center', height: CIRCLE_SIZE, justifyContent: 'center', width: CIRCLE_SIZE },
  circle: {
    alignItems: 'center',
    borderRadius: CIRCLE_SIZE / 2,
    height: CIRCLE_SIZE,
    justifyContent: 'center',
    width: CIRCLE_SIZE,
  },
  ring: { left: (CIRCLE_SIZE - RING_SIZE) / 2, position: 'absolute', top: (CIRCLE_SIZE - RING_SIZE) / 2 },
  tick: { bottom: normalize(-7), position: 'absolute' },
  connector: { height: normalize(2), width: CONNECTOR_WIDTH },
  start: { columnGap: normalize(6), flexWrap: 'wrap' },
  count: { color: COLORS.Green2, fontFamily: 'Poppins-Bold', fontSize: normalize(16) },
});
