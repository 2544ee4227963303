import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onLongAbsence } from '@/device/longAbsence';
import { ApiFailed, normalize, type ScreenProps } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { store, useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { cancelEntries } from '@/src/lobby/entry/enterBattle';
import { GradAngleView } from '@/src/ui/GradAngleView';
import { IconTwoWord } from '@/src/ui/IconTwoWord';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { getGradColor } from '@/src/ui/theme/getGradColor';
import { StartTime, WonStrip } from '../card/TournamentCard';
import { SeatsRing, TournamentStatusInfo } from '../card/TournamentStatusInfo';
import { TournamentCTA } from '../entry/TournamentCTA';
import { detailOpened } from '../events';
import { fetchTournamentDetail } from '../state/fetchTournaments';
import { TournamentDetailTab } from './TournamentDetailTab';

export default function CasualTournamentDetail({ route, navigation }: ScreenProps<'TournamentCardDetail'>) {
  const { id } = route.params;
  const tournament = useShallowSelector((state) => state.tournament.tournamentList[id]);
  const isListed = useShallowSelector((state) => state.tournament.listedIds?.includes(Number(id)) ?? false);
  const { bottom } = useSafeAreaInsets();
  const refresh = () => void fetchTournamentDetail(id);
  useEffect(() => detailOpened(id, store.getState().tournament.tournamentList[id]), [id]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list doesn't update a tournament that has left it
  useEffect(() => void fetchTournamentDetail(id), [id, isListed]);
  // Reload whenever the player returns to the app: they may have joined on another device.
  useEffect(() => onLongAbsence(() => void fetchTournamentDetail(id), ANY_ABSENCE_MS), [id]);
  // When the player leaves the screen, cancel a join that has not been sent yet.
  useFocusEffect(useCallback(() => cancelEntries, []));
  return (
    <View style={styles.page}>
      <Header tournament={tournament} onBack={() => navigation.goBack()} />
      {tournament ? (
        <>
          <ScrollView contentContainerStyle={styles.content}>
            <Summary tournament={tournament} />
            <TournamentDetailTab key={id} tournament={tournament} />
          </ScrollView>
          <View style={[styles.foot, { paddingBottom: bottom }]}>
            <TournamentStatusInfo tournament={tournament} refresh={refresh} isDetail />
            <TournamentCTA tournament={tournament} isDetail />
          </View>
        </>
      ) : (
        <DetailPlaceholder onRetry={refresh} />
      )}
    </View>
  );
}

interface HeaderProps {
  tournament?: CasualTournament;
  onBack: () => void;
}

function Header({ tournament, onBack }: HeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <GradAngleView bgList={HEADER_COLORS} style={{ paddingTop: top }}>
      <View style={styles.header}>
        <TouchableView aria-label="Back" onPress={onBack} style={styles.back}>
          <Image source={lobbyImages.backButton} width={normalize(24)} height={normalize(24)} />
        </TouchableView>
        <View style={styles.names}>
          <Text role="heading" fontSize={20} weight="semibold" numberOfLines={1}>
            {tournament?.desc?.name}
          </Text>
          <Text color={COLORS.White8} numberOfLines={2}>
            {tournament?.desc?.desc}
          </Text>
        </View>
        <Image source={lobbyImages.stars} width={normalize(28)} height={normalize(32)} />
      </View>
      {tournament && <WonStrip userInfo={tournament.userInfo} />}
    </GradAngleView>
  );
}

function Summary({ tournament }: { tournament: CasualTournament }) {
  const { tournamentId, battleRewardType, desc, fillRate, prizeInfo } = tournament;
  return (
    <View style={styles.summary}>
      <StartTime tournament={tournament} />
      <PrizeAmountWithType
        prizePool={prizeInfo?.prizePool ?? 0}
        battleRewardType={battleRewardType}
        fontSize={32}
        weight="bold"
        imageStyle={styles.creditIcon}
      />
      <Text color={COLORS.White5}>{`#${tournamentId}`}</Text>
      <View style={styles.figures}>
        <IconTwoWord
          {...FIGURE_LAYOUT}
          iconUrl={lobbyImages.tournamentRound}
          iconStyle={styles.icon}
          textOne={String(desc?.rounds ?? '')}
          textTwo="Rounds"
        />
        <IconTwoWord
          {...FIGURE_LAYOUT}
          icon={<SeatsRing fillRate={fillRate} />}
          textOne={`${fillRate?.filledSeats ?? 0} / ${fillRate?.totalSeats ?? 0}`}
          textTwo="Filled"
        />
        <IconTwoWord
          {...FIGURE_LAYOUT}
          iconUrl={lobbyImages.tournamentCup}
          iconStyle={styles.icon}
          textOne={prizeInfo?.winnersInfo ?? ''}
          textTwo={DEFAULT.winners}
        />
      </View>
    </View>
  );
}

/** Shown until the tournament has loaded: the card of a round can lead to one that is not in the list. */
function DetailPlaceholder({ onRetry }: { onRetry: () => void }) {
  const { isLoading, error } = useShallowSelector(({ tournament }) => ({
    isLoading: tournament.tournamentDetailLoading,
    error: tournament.tournamentDetailError,
  }));
  return (
    <View style={styles.placeholder}>
      {error ? (
        <ApiFailed title={error} isBusy={isLoading} onRetry={onRetry} />
      ) : (
        <ActivityIndicator size="large" color={COLORS.White} />
      )}
    </View>
  );
}

const ANY_ABSENCE_MS = 0;
/** The header looks the same for all tournaments: it has the colours of the smallest prizes. */
const HEADER_COLORS = getGradColor(0);
const FIGURE_LAYOUT = { isVertical: true, shouldFill: true } as const;
const ICON = normalize(18);

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background, flex: 1 },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(4),
    minHeight: normalize(72),
    paddingRight: normalize(16),
    paddingVertical: normalize(8),
  },
  back: { alignItems: 'center', height: normalize(48), justifyContent: 'center', width: normalize(48) },
  names: { flex: 1, gap: normalize(2) },
  content: { paddingBottom: normalize(24) },
  summary: { alignItems: 'center', gap: normalize(8), padding: normalize(16) },
  creditIcon: { height: normalize(20), marginLeft: normalize(6), width: normalize(20) },
  figures: { alignSelf: 'stretch', flexDirection: 'row', paddingTop: normalize(8) },
  icon: { height: ICON, width: ICON },
  foot: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.background, gap: normalize(8), paddingTop: normalize(8) },
  placeholder: { alignItems: 'center', flex: 1, gap: normalize(20), justifyContent: 'center', padding: normalize(32) },
});
