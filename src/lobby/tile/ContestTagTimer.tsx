import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { useShallowSelector } from '@/src/core/store';
import { lobbyImages } from '@/src/images/lobbyImages';
import { useServerClock } from '@/src/network/useServerClock';
import { ContestTimer } from '@/src/ui/ContestTimer';
import { FadeInOut } from '@/src/ui/FadeInOut';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { Row } from '@/src/ui/Row';
import { acceptsPlayers } from '../contest/acceptsPlayers';

/** Counts down the time that a pooling contest still accepts players. At other times, it shows the word "Kestrin". */
export function ContestTagTimer({ battleId }: { battleId: number | string }) {
  const contest = useShallowSelector((state) => state.cashGame.contestDetails[battleId]);
  const isOpen = useServerClock((now) => acceptsPlayers(contest, now));
  return (
    <FadeInOut changingValue={isOpen}>
      <Row style={styles.row}>
        <LottieView source={lottieUrl.vevoKestrinCard} loop isDecorative style={styles.badge} />
        {isOpen ? (
          <ContestTimer battleId={battleId} fontColor="#FF6D77" fontSize={11} fontWeight="semibold" />
        ) : (
          <Image source={lobbyImages.kestrinText} width={normalize(66)} height={normalize(18)} />
        )}
      </Row>
    </FadeInOut>
  );
}

const styles = StyleSheet.create({
  row: { gap: normalize(4) },
  badge: { height: normalize(22), width: normalize(22) },
});
