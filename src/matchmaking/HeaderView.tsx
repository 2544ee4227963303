import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { prizeDistribution } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { RenderPrizeItem } from '@/src/ui/RenderPrizeItem';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { searchedBattle } from './searchedBattle';

/** Shows the battle's total prize and, if there are several, the prize of each rank. */
export function HeaderView({ battleId }: { battleId: number | string }) {
  const battle = useShallowSelector((state) => searchedBattle(state, battleId));
  const prizes = useShallowSelector(
    ({ cashGame }) => cashGame.battles[battleId]?.prizeBreakup[0]?.prizeBreakupTile ?? NO_PRIZES,
  );
  const isPooling = Boolean(battle?.isContest && !battle.isInstant);
  const rewardType = battle?.battleRewardType ?? BATTLE_REWARD_TYPE.CASH;
  return (
    <View style={styles.pill}>
      <Image source={prizeDistribution.trophy} width={normalize(18)} height={normalize(18)} />
      {battle?.winningAmount ? (
        <PrizeAmountWithType
          prizePool={battle.winningAmount}
          battleRewardType={rewardType}
          fontSize={14}
          weight="semibold"
        />
      ) : (
        <Text fontSize={14} weight="semibold">
          Practice
        </Text>
      )}
      {(prizes.length > 1 || isPooling) && <Text color={COLORS.White3}>|</Text>}
      {prizes.length > 1 &&
        prizes.map(({ rank, prize }) => (
          <RenderPrizeItem key={rank} WinPosition={rank} PrizeAwarded={prize} battleRewardType={rewardType} />
        ))}
      {prizes.length <= 1 && isPooling && (
        <>
          <LottieView source={lottieUrl.vevoKestrinCard} loop isDecorative style={styles.badge} />
          <Image source={lobbyImages.kestrinText} width={normalize(64)} height={normalize(16)} />
        </>
      )}
    </View>
  );
}

const NO_PRIZES: { rank: number; prize: string }[] = [];

const styles = StyleSheet.create({
  pill: {
    alignContent: 'center',
    alignItems: 'center',
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(18),
    flexDirection: 'row',
    flexShrink: 1,
    flexWrap: 'wrap',
    columnGap: normalize(6),
    justifyContent: 'center',
    minHeight: normalize(36),
    paddingHorizontal: normalize(14),
  },
  badge: { height: normalize(20), width: normalize(20) },
});
