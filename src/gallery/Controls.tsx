import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asyncStorageStore } from '@/src/core/asyncStorageStore';
import { sendAction } from '@/src/core/sendAction';
import { lobbyImages } from '@/src/images/lobbyImages';
import { toolTipBackground } from '@/src/images/tableImages';
import { CommsCheckbox } from '@/src/lobby/contest/CommsCheckbox';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import { TimeSyncUtil } from '@/src/network/TimeSyncUtil';
import { BackgroundImage } from '@/src/ui/BackgroundImage';
import { Button } from '@/src/ui/Button';
import { ButtonIcon } from '@/src/ui/ButtonIcon';
import { CircularProgressImage } from '@/src/ui/CircularProgressImage';
import { Close } from '@/src/ui/Close';
import { Column } from '@/src/ui/Column';
import { ContestTimer } from '@/src/ui/ContestTimer';
import { FadeInOut } from '@/src/ui/FadeInOut';
import { IconTwoLine } from '@/src/ui/IconTwoLine';
import { IconTwoWord } from '@/src/ui/IconTwoWord';
import { Row } from '@/src/ui/Row';
import { SimpleCountDown } from '@/src/ui/SimpleCountDown';
import { Text } from '@/src/ui/Text';
import { TextIcon } from '@/src/ui/TextIcon';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

const LONG_TEXT = 'A text that is longer than its card is wide goes on in the next line.';

export function Controls() {
  const [taps, setTaps] = useState(0);
  const tap = () => setTaps(taps + 1);
  return (
    <View style={styles.list}>
      {(['light', 'regular', 'medium', 'semibold', 'bold'] as const).map((weight) => (
        <Text key={weight} weight={weight} fontSize={16}>
          Poppins {weight}: ₹1,234.50
        </Text>
      ))}
      <Text aria-live="polite">Taps: {taps}</Text>
      <View style={styles.buttons}>
        {(['GREEN', 'PURPLE', 'GRAY', 'YELLOW', 'WHITE', 'BLACK', 'OPAQUE'] as const).map((type) => (
          <Button
            key={type}
            type={type}
            text={type}
            textColor={['WHITE', 'YELLOW', 'GRAY'].includes(type) ? COLORS.Night100 : undefined}
            onPress={tap}
          />
        ))}
        <Button text="Join" subText="with ₹5 bonus" height={52} onPress={tap} />
        <Button text="Loading" isLoading onPress={tap} />
        <ButtonIcon text="With icon" icon={lobbyImages.wallet} iconStyle={styles.icon} onPress={tap} />
      </View>
      <TouchableView onPress={tap} style={styles.card}>
        <Text>A card that can be pressed</Text>
        <Button fullWidth text="Joining" isLoading onPress={tap} />
        <TextIcon iconUrl={lobbyImages.clock} iconStyle={styles.icon} text={LONG_TEXT} />
      </TouchableView>
      <Row contentGravity="flex-start">
        <Close isAbsolute={false} onPress={tap} />
        <Close isAbsolute={false} cancellationDelay={5} onPress={tap} aria-label="Cancel" />
        <CircularProgressImage total={4} input={3} size={44} width={4} backgroundWidth={4}>
          {() => <Text>3/4</Text>}
        </CircularProgressImage>
      </Row>
      <ServerCountDown />
      <FadeInOut changingValue={taps}>
        <TextIcon iconUrl={lobbyImages.clock} iconStyle={styles.icon} text="Fades in with every tap" />
      </FadeInOut>
      <IconTwoLine iconUrl={lobbyImages.tournamentCup} iconStyle={styles.large} textOne="Prize pool" textTwo="₹500" />
      <Column gravity="flex-start">
        <IconTwoWord iconUrl={lobbyImages.profile} iconStyle={styles.icon} textOne="3/4" textTwo="filled" />
      </Column>
      <StoredCheckbox />
      <BackgroundImage source={toolTipBackground.regular} style={styles.bubble}>
        <Text color={COLORS.Night100}>Tap on any pawn to play</Text>
      </BackgroundImage>
    </View>
  );
}

/** The checkbox of the contest dialogs. */
function StoredCheckbox() {
  const [isLoaded, setLoaded] = useState(false);
  useEffect(() => void asyncStorageStore.getVevoKestrinUpdates().then(() => setLoaded(true)), []);
  return isLoaded && <CommsCheckbox />;
}

/** Synchronises the clock as the lobby does. A slow response is too inaccurate, so it asks again. */
async function syncServerTime() {
  let roundTrip = Number.POSITIVE_INFINITY;
  while (roundTrip > 500) {
    const sentAt = Date.now();
    const response = await fetch('/api/health', { cache: 'no-store' });
    roundTrip = Date.now() - sentAt;
    // The header has whole seconds, so half a second more is the best estimate.
    TimeSyncUtil.syncClientTime(roundTrip, sentAt, Date.parse(response.headers.get('Date') ?? '') + 500);
  }
}

/** Counts down to the time in the address, or for a minute and a half, by the server's clock. */
function ServerCountDown() {
  const [endTime, setEndTime] = useState<number>();
  useEffect(() => {
    void syncServerTime().then(() => {
      const requestedEnd = Number(new URLSearchParams(window.location.search).get('end'));
      setEndTime(requestedEnd || TimeSyncUtil.getCurrentTime() + 90_000);
    });
  }, []);
  return (
    endTime && (
      <>
        <SimpleCountDown endTime={endTime} fontSize={14} />
        <OpenContest endTime={endTime} />
      </>
    )
  );
}

/** As on a battle's tile: the countdown is only shown while the contest is running. */
function OpenContest({ endTime }: { endTime: number }) {
  const [isRunning, setIsRunning] = useState(false);
  useEffect(() => {
    const contestDetails = {
      text: '',
      startTime: String(TimeSyncUtil.getCurrentTime() - 1000),
      endTime: String(endTime),
      status: 1,
      isUserJoined: false,
      playerCount: 0,
      type: 0,
    };
    sendAction(LOBBY_ACTIONS.UPDATE_CONTEST_DETAILS, { templateId: 'gallery', contestDetails });
  }, [endTime]);
  return (
    <Row>
      <Text>{isRunning ? 'Contest: ' : 'No contest'}</Text>
      <View style={!isRunning && styles.hidden}>
        <ContestTimer
          battleId="gallery"
          onTimerStart={() => setIsRunning(true)}
          onTimerEnd={() => setIsRunning(false)}
          fontSize={12}
        />
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  list: { alignItems: 'flex-start', gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { alignSelf: 'stretch', backgroundColor: COLORS.White3, borderRadius: 12, gap: 8, padding: 12 },
  icon: { height: 20, width: 20 },
  large: { height: 36, width: 36 },
  hidden: { opacity: 0 },
  bubble: { alignItems: 'center', height: 40, paddingTop: 9, width: 223 },
});
