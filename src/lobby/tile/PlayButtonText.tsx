import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { CreditCoin } from '@/src/ui/CreditCoin';
import { Image } from '@/src/ui/Image';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

interface PlayButtonTextProps {
  entryValue: number;
  /** How many discount credits pay part of the fee. */
  rewardUsed: number;
  /** How often this player can still play the battle today, if it is free. */
  remainingFreeBattles: number;
  /** Whether the free battle is used up for all players today. */
  freeBattleGlobalLimitExpired: boolean;
  /** Whether the player is searching for opponents in this battle. */
  searchActiveOnCurrentTemplate: boolean;
  textColor?: string;
  fontSize?: number;
}

/**
 * The note below a battle's play button: the discount credits that it uses or, for a free battle, how many are left.
 */
export function PlayButtonText(props: PlayButtonTextProps) {
  const { entryValue, rewardUsed, remainingFreeBattles, freeBattleGlobalLimitExpired, fontSize = 10 } = props;
  const { textColor = COLORS.Black } = props;
  if (props.searchActiveOnCurrentTemplate) return null;
  const isFree = entryValue === 0;
  const size = normalize(fontSize);
  if (!rewardUsed && (!isFree || freeBattleGlobalLimitExpired)) return null;
  if (isFree && remainingFreeBattles) {
    return <Text fontSize={fontSize} color={textColor}>{`${remainingFreeBattles} battles remaining`}</Text>;
  }
  if (isFree) {
    return (
      <Row style={styles.note}>
        <Image source={lobbyImages.upcoming} tintColor={COLORS.Black} width={size} height={size} />
        <Text fontSize={10} weight="medium" color={COLORS.Black}>
          Unlocks at 12 AM
        </Text>
      </Row>
    );
  }
  return (
    <Row style={styles.note}>
      <Text fontSize={fontSize} color={textColor}>{`Use ${rewardUsed}`}</Text>
      <CreditCoin size={size} />
    </Row>
  );
}

const styles = StyleSheet.create({ note: { gap: normalize(3) } });
