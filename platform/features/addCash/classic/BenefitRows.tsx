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

/** Returns the benefits of an offer with their labels, without those that are 0. */
export function benefitsIn({ instaCash, bonus, ticketAmount, ticketType }: OfferValues): Benefit[] {
  const ticket = languagesJson.getValue('addCash', 'ticket');
  const all: Benefit[] = [
    { kind: 'instaCash', label: getInstantCashText(), amount: instaCash },
    { kind: 'bonus', label: languagesJson.getValue('addCash', 'bonus'), amount: bonus },
    {
      kind: 'ticket',
      label: ticketType ? `${ticket} - ${ticketType}` : ticket,
      amount: ticketAmount,
    },
  ];
  return all.filter(({ amount }) => amount > 0);
}

interface Props {
  offer: OfferValues;
  /** Benefits are given only after KYC, except for tickets. */
  isBlocked: boolean;
  color: string;
}

export const BenefitRows = ({ offer, isBlocked, color }: Props) =>
  benefitsIn(offer).map(({ kind, label, amount }) => {
    const isStruck = isBlocked && kind !== 'ticket';
    return (
      <View key={kind} style={[styles.row, isStruck && styles.dimmed]}>
        <BenefitIcon kind={kind} size={normalize(18)} color={color} />
        <TXText type={fontType.BC_14} color={color} style={isStruck && styles.struck}>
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
