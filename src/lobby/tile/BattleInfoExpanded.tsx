/*
 * Shows a small table with a row of ranks above a row of prizes, where the position in the prize
 * list decides the rank. The amounts are cut out of the server's prize texts, then marked as
 * rupees or discount credits according to the reward type.
 */
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { CreditCoin } from '@/src/ui/CreditCoin';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

interface BattleInfoExpandedProps {
  prizeBreakupTile?: BattleTile['prizeBreakup'][number]['prizeBreakupTile'];
  /** One of BATTLE_REWARD_TYPE. */
  rewardType: number;
  textHeaderColor?: string;
  textBodyColor?: string;
}

/**
 * These set the columns, not the prize list: further prizes are not shown, and a rank without one
 * gets the default of amountOf, so cash battles show "₹0" there.
 */
const RANKS = ['1st', '2nd', '3rd', '4th'];

/** Returns the amount of a prize: "50" for "₹50 Cash". */
const amountOf = (prize = '0') => prize.replaceAll('₹', '').split(' ')[0];

/** The part of a battle's tile that opens with a tap on the prize: how much each rank wins. */
export function BattleInfoExpanded(props: BattleInfoExpandedProps) {
  // The tile passes undefined if the battle has no prize breakup. The empty list then lets the
  // lookups below fall through to that default.
  const { prizeBreakupTile = [], rewardType, textHeaderColor = COLORS.Black, textBodyColor = COLORS.Black } = props;
  // Decides the unit, as amountOf removes it from the text: "₹50 Cash" becomes "₹50" for cash, and
  // "50" with a coin for credits.
  const isCredits = rewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  // "as const" keeps the weight a literal type instead of a general string when these props are
  // spread into Text.
  const header = { fontSize: 11, weight: 'semibold', color: textHeaderColor, style: styles.cell } as const;
  // Has no cell style, unlike the header: the ranks add it themselves, and for prizes the
  // surrounding Row is the cell, as it may also hold the coin.
  const body = { fontSize: 11, weight: 'medium', color: textBodyColor } as const;
  return (
    <View style={styles.box}>
      <Row style={[styles.row, styles.ranks]}>
        <Text {...header}>Rank:</Text>
        {RANKS.map((rank) => (
          <Text key={rank} {...body} style={[styles.cell, styles.pale]}>
            {rank}
          </Text>
        ))}
      </Row>
      <Row style={styles.row}>
        <Text {...header}>Prize:</Text>
        {RANKS.map((rank, index) => (
          <Row key={rank} contentGravity="center" style={[styles.cell, styles.pale]}>
            <Text {...body}>{`${isCredits ? '' : '₹'}${amountOf(prizeBreakupTile[index]?.prize)}`}</Text>
            {isCredits && <CreditCoin size={normalize(11)} />}
          </Row>
        ))}
      </Row>
    </View>
  );
}

/**
 * Both rows consist of five cells with flex 1, the label and four ranks, which keeps each prize
 * below its rank.
 */
const styles = StyleSheet.create({
  box: {
    borderColor: '#BC9CD624',
    borderRadius: normalize(8),
    borderWidth: 1,
    marginBottom: normalize(12),
    marginHorizontal: normalize(12),
    overflow: 'hidden',
  },
  row: { height: normalize(28) },
  ranks: { backgroundColor: '#BC9CD624' },
  cell: { flex: 1, gap: normalize(2), textAlign: 'center' },
  pale: { opacity: 0.7 },
});
