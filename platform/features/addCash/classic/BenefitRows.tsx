import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getInstantCashText } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { OfferValues } from '../setup/addCashSetup';
import { BenefitIcon, type BenefitKind } from './BenefitIcon';

export interface Benefit {
  kind: BenefitKind;
  label: string;
  amount: number;
}

/** Returns what an offer adds to a deposit, with labels. Benefits that are 0 are left out. */
export function benefitsIn({ instaCash, bonus, ticketAmount, ticketType }: OfferValues): Benefit[] {
  const ticket = languagesJson.getValue('addCash', 'ticket');
  const all: Benefit[] = [
    { kind: 'instaCash', label: getInstantCashText(), amount: instaCash },
    { kind: 'bonus', label: languagesJson.getValue('addCash', 'bonus'), amount: bonus },
    {
      kind: 'ticket',
      label: ticketType ? `${ticket}  -  ${ticketType}` : ticket,
      amount: ticketAmount,
    },
  ];
  return all.filter(({ amount }) => amount > 0);
}

interface Props {
  offer: OfferValues;
  /** The player gets benefits only after KYC, so they are crossed out. Tickets are given at once. */
  needsKyc: boolean;
  color: string;
}

/** Lists the benefits of a deposit, one per line. Used in the results of classic payments. */
export const BenefitRows = ({ offer, needsKyc, color }: Props) =>
  benefitsIn(offer).map(({ kind, label, amount }) => {
    const isWithheld = needsKyc && kind !== 'ticket';
    return (
      <View key={kind} style={[styles.row, isWithheld && styles.dimmed]}>
        <BenefitIcon kind={kind} size={normalize(18)} color={color} />
        <TXText type={fontType.BC_14} color={color} style={isWithheld && styles.struck}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={color}>
            ₹{amount}
          </TXText>{' '}
          {label}
        </TXText>
      </View>
    );
  });

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), minHeight: normalize(24) },
  dimmed: { opacity: 0.5 },
  struck: { textDecorationLine: 'line-through' },
});
