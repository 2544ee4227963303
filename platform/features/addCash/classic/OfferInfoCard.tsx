import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { system } from '@/device/system';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PackPanel } from '../amount/PackPanel';
import type { OfferValues } from '../setup/addCashSetup';
import { BenefitIcon, type BenefitKind } from './BenefitIcon';
import { benefitsIn } from './BenefitRows';
import { PackOfferHelp } from './PackOfferHelp';
import { worthOf } from './packCards';

interface Props {
  cards: OfferValues[];
  /** -1 if none is selected: the panel then folds away. */
  selectedIndex: number;
  /** How many cards fit into the row. */
  cardCount: number;
  /** The player gets benefits only after KYC, so they are crossed out. */
  needsKyc: boolean;
}

/** The benefits of the selected amount, in a panel that unfolds from its card. */
export function OfferInfoCard({ cards, selectedIndex, cardCount, needsKyc }: Props) {
  const selectedPack = cards[selectedIndex];
  // While folding, the panel still shows the last pack.
  const [shownPack, setShownPack] = useState(selectedPack);
  if (selectedPack && !shallowEqual(selectedPack, shownPack)) setShownPack(selectedPack);
  return (
    <PackPanel selectedIndex={selectedIndex} cardCount={cardCount} maxHeight={MAX_HEIGHT} needsKyc={needsKyc}>
      {shownPack && (
        <View style={styles.rows}>
          <Breakdown pack={shownPack} needsKyc={needsKyc} />
        </View>
      )}
    </PackPanel>
  );
}

/** On iOS tickets are included only in the total. */
const rowsOf = (pack: OfferValues) => benefitsIn(pack).filter(({ kind }) => kind !== 'ticket' || system !== 'ios');

function Breakdown({ pack, needsKyc }: { pack: OfferValues; needsKyc: boolean }) {
  const [explained, setExplained] = useState<BenefitKind>();
  return (
    <>
      <Row amount={pack.amount}>
        <TXText type={fontType.BC_12}>Selected amount</TXText>
      </Row>
      {rowsOf(pack).map(({ kind, label, amount }) => (
        <OpacitySurface
          key={kind}
          aria-label={`${label} ₹${amount}`}
          onPress={() => setExplained(kind)}
          style={needsKyc && styles.dimmed}
        >
          <Row amount={amount} isStruck={needsKyc}>
            <BenefitIcon kind={kind} size={normalize(14)} color={COLORS.buttercup} />
            <TXText type={fontType.BC_12} style={needsKyc && styles.struck}>
              {label}
            </TXText>
            <Icon name="question" size={normalize(14)} color={THEME.supportingText} />
          </Row>
        </OpacitySurface>
      ))}
      <View style={styles.total}>
        <Row amount={worthOf(pack)}>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold}>
            Total
          </TXText>
        </Row>
      </View>
      {explained && <PackOfferHelp kind={explained} onClose={() => setExplained(undefined)} />}
    </>
  );
}

const Row = ({ amount, isStruck, children }: { amount: number; isStruck?: boolean; children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.label}>{children}</View>
    <TXText type={fontType.BC_13} weight={FONTS.semiBold} style={isStruck && styles.struck}>
      ₹{amount}
    </TXText>
  </View>
);

const MAX_HEIGHT = normalize(180);
const styles = StyleSheet.create({
  rows: { paddingVertical: normalize(8) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: normalize(28) },
  label: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: normalize(6) },
  total: { borderColor: THEME.fieldLine, borderTopWidth: 1, marginTop: normalize(4), paddingTop: normalize(4) },
  dimmed: { opacity: 0.4 },
  struck: { textDecorationLine: 'line-through' },
});
