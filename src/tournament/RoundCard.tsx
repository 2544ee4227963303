/*
 * Draws the floating card for the next round from the store's tournamentRoundInfo, with the prize,
 * the round's name and either a countdown or "Ongoing". The presence of battleUrl decides between
 * the two. When the countdown finishes, it clears the floating info and then has the connection
 * checked for a missing round.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useScreenOn } from '@/device/wakeLock';
import { normalize } from '@/platform';
import { sendAction } from '@/src/core/sendAction';
import { store, useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Column } from '@/src/ui/Column';
import { CountDown } from '@/src/ui/countdown/CountDown';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { getFontInfo, Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { launchRound } from './launchRound';
import { reconnectIfRoundIsMissing } from './reconnectIfRoundIsMissing';
import { TOURNAMENT_ACTIONS } from './state/tournament';

/** A small card with the player's next round. A tap opens its table or, until that is ready, the bye or the details. */
export function RoundCard() {
  const { tourInfo, battleUrl, notificationTime, rewardType } = useShallowSelector(({ tournament }) => {
    // Without tourInfo the id falls back to 0; if the list has no such entry, rewardType is simply
    // undefined and the card still renders.
    const { tournamentId = 0 } = tournament.tournamentRoundInfo.tourInfo ?? {};
    const rewardType = tournament.tournamentList[tournamentId]?.battleRewardType;
    return { ...tournament.tournamentRoundInfo, rewardType };
  });
  return (
    <TouchableView style={styles.card} onPress={() => launchRound({ isTapped: true })}>
      <Image source={lobbyImages.tournamentPopupTrophy} width={BADGE_SIZE} height={BADGE_SIZE} style={styles.badge} />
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
          {!battleUrl && <StartCountdown key={notificationTime} />}
        </Row>
      </Column>
    </TouchableView>
  );
}

/** When the countdown ends, the card disappears until the server sends the round's table. */
function StartCountdown() {
  // Called here and not in RoundCard, so it applies while a countdown is mounted and not while the
  // card says "Ongoing".
  useScreenOn('roundCard');
  // The time already spent since the notification is subtracted, so a card that appears late still
  // ends on time: 90000 ms announced 15000 ms ago leaves 75 seconds. The value stays fixed until a
  // new notificationTime remounts the component through its key.
  const [seconds] = useState(() => {
    const { timeToStart = 0, notificationTime = Date.now() } = store.getState().tournament.tournamentRoundInfo;
    return (timeToStart - (Date.now() - notificationTime)) / 1000;
  });
  const finish = () => {
    sendAction(TOURNAMENT_ACTIONS.CLEAR_FLOATING_INFO);
    reconnectIfRoundIsMissing();
  };
  // After a match or a bye, the next round may be minutes away.
  const type = seconds > 60 ? 'MS' : 'S';
  // As seconds never changes after mounting, neither does the format: a countdown from 75 keeps
  // 'MS' through its last minute, while one from exactly 60 uses 'S'.
  return <CountDown type={type} countDownTime={seconds} onFinish={finish} textStyle={styles.count} />;
}

const BADGE_SIZE = normalize(15);

/**
 * Half the badge's size as a negative offset centres the badge on the card's top left corner.
 */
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
  badge: { left: -BADGE_SIZE / 2, position: 'absolute', top: -BADGE_SIZE / 2 },
  content: { alignItems: 'center', gap: normalize(2), padding: normalize(8) },
  prize: { gap: normalize(3) },
  pill: {
    backgroundColor: '#44A459',
    borderRadius: normalize(10),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(2),
  },
  count: { color: COLORS.White, fontSize: normalize(10), ...getFontInfo('primary', 'semibold') },
});
