/*
 * Shows samples of the shared UI components with fixed inputs, so that their variants can be
 * compared on one page. The pressable samples share one tap counter, which also drives the fading
 * text. Three samples need data first: the checkbox waits for storage, the countdown for the
 * server's time, and the contest timer for a contest that is put into the store. The countdown's
 * end time is passed on to that contest, so both end together.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CONTEST_STATUS, CONTEST_TYPE } from '@/protocol/lobbyValues';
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

/** A response that takes longer gives only a rough time, so the request is repeated. */
const LONGEST_ROUND_TRIP_MS = 500;

/**
 * Long enough to wrap, which shows how an icon and a text of several lines are aligned.
 */
const LONG_TEXT = 'A text that is longer than its card is wide goes on in the next line.';

/**
 * The card contains a button with the same handler, so the counter also shows how presses on
 * nested controls are handled.
 */
export function Controls() {
  const [taps, setTaps] = useState(0);
  // Adds to the count of the current render: two calls before the next render both turn 3 into 4.
  const countTap = () => setTaps(taps + 1);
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
            onPress={countTap}
          />
        ))}
        <Button text="Join" subText="with ₹5 bonus" height={52} onPress={countTap} />
        <Button text="Loading" isLoading onPress={countTap} />
        <ButtonIcon text="With icon" icon={lobbyImages.wallet} iconStyle={styles.icon} onPress={countTap} />
      </View>
      <TouchableView onPress={countTap} style={styles.card}>
        <Text>A card that can be pressed</Text>
        <Button fullWidth text="Joining" isLoading onPress={countTap} />
        <TextIcon iconUrl={lobbyImages.clock} iconStyle={styles.icon} text={LONG_TEXT} />
      </TouchableView>
      <Row contentGravity="flex-start">
        <Close isAbsolute={false} onPress={countTap} />
        <Close isAbsolute={false} cancellationDelay={5} onPress={countTap} aria-label="Cancel" />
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

/** The contest dialogs' checkbox. The app reads its state from storage at start-up, and the gallery does so here. */
function StoredCheckbox() {
  // Stays false until the stored value has been read, so the checkbox isn't mounted before that.
  const [isLoaded, setLoaded] = useState(false);
  // `void` discards the promise, since React accepts nothing but a cleanup function or undefined
  // from an effect.
  useEffect(() => void asyncStorageStore.getVevoKestrinUpdates().then(() => setLoaded(true)), []);
  return isLoaded && <CommsCheckbox />;
}

/** Synchronises the app's clock with the server's. In the app, the lobby's pings do that. */
async function syncServerTime() {
  // Infinity is above the limit, so the loop makes at least one request.
  let roundTrip = Number.POSITIVE_INFINITY;
  while (roundTrip > LONGEST_ROUND_TRIP_MS) {
    const sentAt = Date.now();
    // A response from the browser's cache would arrive quickly but carry an old `Date` header.
    // `no-store` makes each round ask the server.
    const response = await fetch('/api/health', { cache: 'no-store' });
    // Measured until the headers are there, as the body isn't read. A round trip of 620 ms leads
    // to another request, while 500 ms or less ends the loop.
    roundTrip = Date.now() - sentAt;
    // The header omits the milliseconds. On average, these are 500.
    const serverTime = Date.parse(response.headers.get('Date') ?? '') + 500;
    // Slow responses are passed on too, so there is a rough time before a faster response follows.
    // The clock gets the round trip and the moment of sending as well, because the server's time
    // was taken somewhere between the two ends of the request.
    TimeSyncUtil.syncClientTime(roundTrip, sentAt, serverTime);
  }
}

/** Counts down by the server's clock: to the time in the page's address ("?end=1767225600000"), or for 90 seconds. */
function ServerCountDown() {
  // Undefined until the clock has been synchronised. Until then neither the countdown nor the
  // contest is rendered.
  const [endTime, setEndTime] = useState<number>();
  // The empty dependency list makes this run on mount and not after each render, which would send
  // new requests and move the end time.
  useEffect(() => {
    void syncServerTime().then(() => {
      // Without the parameter, `get` returns null, which becomes 0. A text that isn't a number
      // becomes NaN. Both are falsy, so the next line falls back to 90 seconds.
      const requestedEnd = Number(new URLSearchParams(window.location.search).get('end'));
      // Must come after the synchronisation, as the 90 seconds are added to the synchronised time.
      // At 1,000,000 ms the countdown would end at 1,090,000.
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

/** A contest's countdown as in the lobby: it is only visible while the contest accepts players. */
function OpenContest({ endTime }: { endTime: number }) {
  // Follows the timer's two callbacks and isn't worked out from the times here. It starts as
  // false, so "No contest" is shown until the timer reports its start.
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    // A contest that began a second ago, so it has started by the time the timer looks at it. Both
    // times are milliseconds written as strings, whereas the `endTime` property is a number.
    const contestDetails = {
      text: '',
      startTime: String(TimeSyncUtil.getCurrentTime() - 1000),
      endTime: String(endTime),
      status: CONTEST_STATUS.CREATED,
      isUserJoined: false,
      playerCount: 0,
      type: CONTEST_TYPE.POOLING,
    };
    // The ID "gallery" must stay the same as the timer's `battleId` below. A changed end time
    // sends the details again under the same ID.
    sendAction(LOBBY_ACTIONS.UPDATE_CONTEST_DETAILS, { templateId: 'gallery', contestDetails });
  }, [endTime]);
  return (
    <Row>
      <Text>{isOpen ? 'Contest: ' : 'No contest'}</Text>
      {/* The timer is only hidden, not unmounted, because it reports when the contest opens. */}
      <View style={!isOpen && styles.hidden}>
        <ContestTimer
          battleId="gallery"
          onTimerStart={() => setIsOpen(true)}
          onTimerEnd={() => setIsOpen(false)}
          fontSize={12}
        />
      </View>
    </Row>
  );
}

/**
 * `hidden` works through opacity, so the timer keeps its place in the row while it can't be seen.
 */
const styles = StyleSheet.create({
  list: { alignItems: 'flex-start', gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { alignSelf: 'stretch', backgroundColor: COLORS.White3, borderRadius: 12, gap: 8, padding: 12 },
  icon: { height: 20, width: 20 },
  large: { height: 36, width: 36 },
  hidden: { opacity: 0 },
  bubble: { alignItems: 'center', height: 40, paddingTop: 9, width: 223 },
});
