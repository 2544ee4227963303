import type { ImageStyle, StyleProp, TextStyle } from 'react-native';
import { getCommaSeparatedNumber, normalize, roundTo2 } from '@/platform';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { CreditCoin } from './CreditCoin';
import { Row } from './Row';
import { type FontWeight, Text } from './Text';

interface PrizeAmountProps {
  prizePool: number;
  /** One of BATTLE_REWARD_TYPE; rupees by default. */
  battleRewardType?: number;
  fontSize?: number;
  weight?: FontWeight;
  color?: string;
  fontStyle?: StyleProp<TextStyle>;
  imageStyle?: StyleProp<ImageStyle>;
}

/** A prize in rupees, or in discount credits with their icon. */
export function PrizeAmountWithType({ prizePool, battleRewardType, fontStyle, imageStyle, ...text }: PrizeAmountProps) {
  const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  const hasRupeeSign = !isCredits;
  return (
    <Row>
      <Text {...text} style={fontStyle}>
        {getCommaSeparatedNumber(roundTo2(prizePool), hasRupeeSign)}
      </Text>
      {isCredits && <CreditCoin size={normalize(text.fontSize ?? 12)} style={imageStyle} />}
    </Row>
  );
}
