import { useFocusEffect } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MissionCrossSellCards, navigate, normalize, PromotionalBar, upgradeConfig } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { refreshMissions } from '../cashGames/LobbyMissions';
import { freeLobbyEntered } from '../events';
import { LoadedBattles } from '../LoadedBattles';
import { BattleItem } from '../tile/BattleItem';
import { UpgradeAppPrompt } from './UpgradeAppPrompt';

/** The battles of the free edition, in the server's order. */
export function FreeGames() {
  const [isUpgradeOffered, setIsUpgradeOffered] = useState(false);
  useFocusEffect(
    useCallback(() => {
      freeLobbyEntered();
      void shouldOfferUpgrade().then((shouldOffer) => shouldOffer && setIsUpgradeOffered(true));
    }, []),
  );
  return (
    <LoadedBattles headerHeight={HEADER_HEIGHT}>
      {(tiles) => <BattleList tiles={tiles} isUpgradeOffered={isUpgradeOffered} />}
    </LoadedBattles>
  );
}

const shouldOfferUpgrade = async () => (await gameLobbyVariables.getUserPlayedGame()) && upgradeConfig().showAd;

function BattleList({ tiles, isUpgradeOffered }: { tiles: readonly BattleTile[]; isUpgradeOffered: boolean }) {
  const heading = useShallowSelector(({ splashStore }) => splashStore.appUpdateConfig.gameConfig?.lobbyHeader);
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Text role="heading" fontSize={16} weight="semibold" numberOfLines={1} style={styles.heading}>
          {heading || DEFAULT.playBattles}
        </Text>
        <TouchableView style={styles.headerButton} onPress={() => updateDialogAction('CASH_GAME_HOW_TO_PLAY', {})}>
          <Image source={lobbyImages.howToPlayIcon} width={ICON} height={ICON} />
          <Text fontSize={14}>Rules</Text>
        </TouchableView>
      </View>
      <View style={styles.tiles}>
        {tiles.map(({ battleID }) => (
          <BattleItem key={battleID} battleId={battleID} />
        ))}
        {isUpgradeOffered && <UpgradeAppPrompt source="AdBannerLobby" />}
        <MissionsForYou />
      </View>
      <LinearGradient
        colors={DEFAULT_LOBBY_THEME.lobby.lobby_gradient}
        locations={[0.25, 1]}
        style={styles.certificates}
      >
        <PromotionalBar />
      </LinearGradient>
    </View>
  );
}

/** The player's missions. They are below the battles, so that these don't move when the missions have loaded. */
function MissionsForYou() {
  const hasMissions = useShallowSelector(({ profileStore }) => Boolean(profileStore.activeMissions));
  useFocusEffect(useCallback(refreshMissions, []));
  if (!hasMissions) return null;
  return (
    <>
      <View style={styles.missionsHeader}>
        <Text role="heading" fontSize={16} weight="semibold" style={styles.heading}>
          Missions for you
        </Text>
        <TouchableView style={styles.headerButton} onPress={() => navigate('Missions', { page: 'Lobby' })}>
          <Text fontSize={14}>View all</Text>
          <Image source={lobbyImages.rightArrowCurved} width={ARROW} height={ARROW} />
        </TouchableView>
      </View>
      <MissionCrossSellCards page="Casual" isVertical />
    </>
  );
}

const HEADER_HEIGHT = normalize(56);
const ARROW = normalize(12);
const ICON = normalize(20);
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  header: { alignItems: 'center', flexDirection: 'row', height: HEADER_HEIGHT, paddingLeft: normalize(16) },
  heading: { flex: 1 },
  headerButton: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(6),
    minHeight: 48,
    paddingHorizontal: normalize(16),
  },
  missionsHeader: { alignItems: 'center', flexDirection: 'row', marginRight: -normalize(16) },
  tiles: { gap: normalize(10), paddingHorizontal: normalize(16) },
  certificates: { marginTop: 'auto', paddingBottom: normalize(24), paddingTop: normalize(32) },
});
