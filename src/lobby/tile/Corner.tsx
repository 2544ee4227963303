import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { IS_FREE_APP } from '@/src/core/environment';
import { lobbyImages } from '@/src/images/lobbyImages';
import { FadeInOut } from '@/src/ui/FadeInOut';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { SimpleCountDown } from '@/src/ui/SimpleCountDown';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { BattleTimer } from './BattleTimer';
import { ContestTagTimer } from './ContestTagTimer';
import { Tag } from './Tag';
import { TemplateStatus } from './TemplateStatus';
import type { TileCorner } from './tileCorner';

interface CornerProps {
  battle: BattleTile;
  corner: TileCorner;
  /** False before a timed table opens. */
  isLive: boolean;
  isContest: boolean;
  /** When the player's own search ends, in server time. */
  searchEnd: number;
}

/** The upper right corner of a battle's tile. `tileCorner` decides what it shows; on a contest, changes fade in. */
export function Corner(props: CornerProps) {
  const { corner, isContest } = props;
  // A gathering contest fades its own changes in.
  if (!isContest || corner.shows === 'gathering') return <CornerContent {...props} />;
  return (
    <FadeInOut changingValue={corner.shows}>
      <CornerContent {...props} />
    </FadeInOut>
  );
}

function CornerContent({ battle, corner, isLive, isContest, searchEnd }: CornerProps) {
  switch (corner.shows) {
    case 'gathering':
      return <ContestTagTimer battleId={battle.battleID} />;
    case 'search':
      return (
        <Row style={styles.search}>
          <Image source={lobbyImages.goldenClock} width={normalize(14)} height={normalize(14)} />
          <SimpleCountDown endTime={searchEnd} prefix="" fontSize={11} fontWeight="semibold" color={COLORS.Yellow2} />
        </Row>
      );
    case 'status':
      return <TemplateStatus status={corner.status} />;
    case 'hours':
      return <BattleTimer battle={battle} isLive={isLive} isContest={isContest} />;
    case 'noFreeBattles':
      return (
        <Text fontSize={12} weight="medium" color={COLORS.Black}>
          {IS_FREE_APP ? 'Move to Pro app to play more!' : 'Add Cash to unlock now!'}
        </Text>
      );
    case 'tag':
      return <Tag tagInfo={corner.tag} />;
    case 'nothing':
      return null;
  }
}

const styles = StyleSheet.create({ search: { gap: normalize(4) } });
