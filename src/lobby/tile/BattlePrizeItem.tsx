import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { getVariantImage } from './getVariantImage';

interface BattlePrizeItemProps {
  /** The variant of the game, which has an icon. */
  gameID: number;
  prizePool: number;
  /** One of BATTLE_REWARD_TYPE. */
  prizeType: number;
  winnerCount: number;
  isInfoExpanded: boolean;
  handleExpand: () => void;
  textColor?: string;
}

/** The prize on a battle's tile. If there are several winners, a tap shows the share of each. */
export function BattlePrizeItem(props: BattlePrizeItemProps) {
  const { gameID, prizePool, prizeType, winnerCount, isInfoExpanded, handleExpand, textColor = COLORS.Black } = props;
  const content = (
    <>
      <Image source={getVariantImage(gameID)} width={normalize(44)} height={normalize(44)} />
      <View>
        <Text fontSize={12} color={textColor}>
          Prize Pool
        </Text>
        <Row contentGravity="flex-start" style={styles.amount}>
          <PrizeAmountWithType
            prizePool={prizePool}
            battleRewardType={prizeType}
            fontSize={20}
            weight="semibold"
            color={textColor}
            imageStyle={styles.credits}
          />
          {winnerCount > 1 && (
            <Image
              source={lobbyImages.arrow}
              tintColor={textColor}
              width={normalize(16)}
              height={normalize(16)}
              style={isInfoExpanded && styles.up}
            />
          )}
        </Row>
      </View>
    </>
  );
  if (winnerCount < 2) return <Row style={styles.item}>{content}</Row>;
  return (
    <TouchableView activeOpacity={1} aria-expanded={isInfoExpanded} onPress={handleExpand} style={styles.item}>
      {content}
    </TouchableView>
  );
}

const styles = StyleSheet.create({
  item: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: normalize(10), minHeight: 48 },
  amount: { gap: normalize(4) },
  credits: { marginLeft: normalize(4) },
  up: { transform: [{ rotate: '180deg' }] },
});
