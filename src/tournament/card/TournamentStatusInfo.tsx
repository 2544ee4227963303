import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { inBrowser } from '@/device/system';
import { normalize } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { lobbyImages } from '@/src/images/lobbyImages';
import { useServerClock } from '@/src/network/useServerClock';
import { CircularProgressImage } from '@/src/ui/CircularProgressImage';
import { CountDown } from '@/src/ui/countdown/CountDown';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { refreshAfterCountdown } from '../pollTournaments';
import { isLastCall, isOutdated, statusLine } from './statusLine';

const THEME = DEFAULT_LOBBY_THEME.lobby.tournament.default;

interface Props {
  tournament: CasualTournament;
  /** Reloads the tournament when its registration opens or ends, and when its countdown has ended. */
  refresh: () => void;
  /** The details show the seats elsewhere, so there the line contains only the status. */
  isDetail?: boolean;
}

/** A line such as "6/ 8 filled … Starts in 01:05:09", on a tournament's card and above the buttons of its details. */
export const TournamentStatusInfo = ({ tournament, refresh, isDetail = false }: Props) => (
  <Row contentGravity={isDetail ? 'center' : 'space-between'} style={styles.line}>
    {!isDetail && <Seats fillRate={tournament.fillRate} />}
    <Status tournament={tournament} refresh={refresh} isDetail={isDetail} />
  </Row>
);

const Seats = ({ fillRate }: Pick<CasualTournament, 'fillRate'>) => (
  <Row style={styles.phrase}>
    <SeatsRing fillRate={fillRate} />
    <Text weight="semibold">{`${fillRate?.filledSeats ?? 0}/ ${fillRate?.totalSeats ?? 0}`}</Text>
    <Text weight="light" color={THEME.label}>
      filled
    </Text>
  </Row>
);

export const SeatsRing = ({ fillRate }: Pick<CasualTournament, 'fillRate'>) => (
  <CircularProgressImage total={fillRate?.totalSeats ?? 0} input={fillRate?.filledSeats ?? 0} size={normalize(18)}>
    {() => <Image source={lobbyImages.profile} width={normalize(8)} height={normalize(8)} />}
  </CircularProgressImage>
);

function Status({ tournament, refresh, isDetail }: Required<Props>) {
  const fontSize = isDetail ? 14 : 12;
  const isRegistrationEnding = useServerClock((now) => isLastCall(tournament, now));
  const line = statusLine(tournament, isRegistrationEnding);
  const isFocused = useIsFocused();
  // The lobby's cards stay mounted below other screens, where they must not reload.
  const reload = () => isFocused && refreshAfterCountdown(refresh);
  /** Changes every second until the tournament is up to date, and is 0 then. */
  const outdatedAt = useServerClock((now) => (isOutdated(tournament, now) ? Math.floor(now / 1000) : 0));
  const reloadOutdated = useEffectEvent(reload);
  useEffect(() => {
    if (outdatedAt) reloadOutdated();
  }, [outdatedAt]);
  switch (line.show) {
    case 'nothing':
      return null;
    case 'text':
      return (
        <Text fontSize={fontSize} color={line.isWarning ? THEME.closed : COLORS.White}>
          {line.text}
        </Text>
      );
    case 'time':
      return (
        <Row style={styles.phrase}>
          <Text fontSize={fontSize} color={THEME.label}>
            {line.label}
          </Text>
          <Text fontSize={fontSize} color={THEME.closed}>
            {line.time}
          </Text>
        </Row>
      );
    case 'countdown':
      return (
        // This is part of the card's button, whose name some screen readers in browsers would read again every second.
        <Row aria-hidden={inBrowser && !isDetail} style={styles.phrase}>
          <Text fontSize={fontSize} color={THEME.label}>
            {line.label}
          </Text>
          <CountDown
            type="HMS"
            seperator=":"
            gameTimerEndTs={line.endTime}
            onFinish={reload}
            textStyle={[styles.count, { fontSize: normalize(fontSize) }]}
          />
        </Row>
      );
  }
}

const styles = StyleSheet.create({
  line: { minHeight: normalize(20) },
  phrase: { gap: normalize(4) },
  count: { color: THEME.ends_in_timer, fontVariant: ['tabular-nums'] },
});
