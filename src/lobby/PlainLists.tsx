import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCommaSeparatedNumber, normalize, refreshMoney, showToastMessage } from '@/platform';
import type { BattleTile, CasualTournament } from '@/protocol/lobbyRecords';
import { UserTournamentState } from '@/protocol/lobbyValues';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { useShallowSelector } from '@/src/core/store';
import { joinTournament, leaveTorunament } from '@/src/network/lobbyCalls';
import { fetchTournaments } from '@/src/tournament/state/fetchTournaments';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { Button } from '@/src/ui/Button';
import { Text } from '@/src/ui/Text';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { continueSearch, currentTile } from './entry/continueSearch';
import { checkCumulativeAPIResponse, handleBlockStatusResponse } from './entry/preJoinChecks';
import { fetchGameDetail } from './state/fetchGameDetail';

/** What can be played, in plain lines. */
export function PlainLists() {
  const { battles, errorMessage, onlinePlayerCount } = useShallowSelector((state) => state.cashGame);
  const { tournamentList, tournamentListError } = useShallowSelector((state) => state.tournament);
  useEffect(() => {
    void gameLobbyVariables.initDontShowHowToPlay();
    void fetchGameDetail();
    void fetchTournaments();
  }, []);
  return (
    <View style={styles.list}>
      <Text fontSize={16} weight="semibold" role="heading">
        {`Battles${onlinePlayerCount ? ` · ${onlinePlayerCount} online` : ''}`}
      </Text>
      {Boolean(errorMessage) && <Text fontSize={14}>{errorMessage}</Text>}
      {Object.values(battles).map((tile) => (
        <BattleLine key={tile.battleID} tile={tile} />
      ))}
      <Text fontSize={16} weight="semibold" role="heading">
        Tournaments
      </Text>
      {Boolean(tournamentListError.message) && <Text fontSize={14}>{tournamentListError.message}</Text>}
      {Object.values(tournamentList).map((tournament) => (
        <TournamentLine key={tournament.tournamentId} tournament={tournament} />
      ))}
    </View>
  );
}

function BattleLine({ tile }: { tile: BattleTile }) {
  const { battleID, entryValue, winnerPrizeAmount, numberOfPlayers, gameID } = tile;
  const status = useShallowSelector((state) => state.cashGame.battlesStatus[battleID]?.value);
  const contest = useShallowSelector((state) => state.cashGame.contestDetails[battleID]);
  const join = async () => {
    const mayJoin =
      (await checkCumulativeAPIResponse(gameID, entryValue, 'GAME_PLAY')) &&
      (await handleBlockStatusResponse(entryValue));
    if (!mayJoin) return;
    const money = await refreshMoney();
    continueSearch(await currentTile(tile, money), money, { source: 'Lobby' });
  };
  const facts = [
    `Win ${getCommaSeparatedNumber(winnerPrizeAmount)}`,
    `${numberOfPlayers} players`,
    contest && `contest ${contest.playerCount ?? ''}`,
    status,
  ];
  const price = entryValue ? getCommaSeparatedNumber(entryValue) : 'Free';
  return <Line text={facts.filter(Boolean).join(' · ')} action={price} onPress={join} />;
}

function TournamentLine({ tournament }: { tournament: CasualTournament }) {
  const { tournamentId, desc, fillRate, prizeInfo, userInfo } = tournament;
  const isJoined = [UserTournamentState.JOINED, UserTournamentState.IN_WAITLIST].includes(userInfo?.userState ?? 0);
  const change = async () => {
    const result = await (isJoined ? leaveTorunament : joinTournament)(tournamentId);
    if (result.isError) return showToastMessage(result.message);
    sendAction(TOURNAMENT_ACTIONS.JOIN_LEAVE, result.data);
    await Promise.all([refreshMoney(), fetchTournaments()]);
  };
  const price = prizeInfo?.entryFee ? getCommaSeparatedNumber(prizeInfo.entryFee) : 'Free';
  return (
    <Line
      text={`${desc?.name} · ${fillRate?.filledSeats} of ${fillRate?.totalSeats}`}
      action={isJoined ? 'Leave' : price}
      onPress={change}
    />
  );
}

function Line({ text, action, onPress }: { text: string; action: string; onPress: () => Promise<void> }) {
  const [isBusy, setIsBusy] = useState(false);
  const press = () => {
    setIsBusy(true);
    void onPress().finally(() => setIsBusy(false));
  };
  return (
    <View style={styles.line}>
      <Text fontSize={14} flex={1}>
        {text}
      </Text>
      <Button text={action} fontSize={14} height={48} style={styles.action} isLoading={isBusy} onPress={press} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: normalize(8) },
  line: {
    alignItems: 'center',
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(8),
    padding: normalize(8),
    paddingLeft: normalize(12),
  },
  action: { width: normalize(88) },
});
