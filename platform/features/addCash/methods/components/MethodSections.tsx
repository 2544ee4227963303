import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { MethodSection, PaymentSections } from '../../setup/getAvailablePaymentMethods';
import { getPaymentMethodImage } from '../../setup/paymentMethodConfig';
import { instrumentOf, isListed } from '../methodRows';
import type { MethodStep } from '../methodStep';
import { ListedMethod, type ListFacts } from '../rows/ListedMethod';
import { MethodCard } from './MethodCard';
import { MethodRowFrame, RowArrow } from './MethodRowFrame';

export type ManagedSection = 'CARD' | 'WALLET';

interface Props {
  sections: PaymentSections;
  step: MethodStep;
  deposit: ListFacts;
  onManage: (section: ManagedSection) => void;
}

export const MethodSections = ({ sections, ...shared }: Props) => (
  <View role="radiogroup" aria-label="Payment Methods" style={styles.list}>
    {Object.entries(sections).map(
      ([mode, section]) =>
        section && isListed(section) && <Section key={mode} {...shared} mode={mode} section={section} />,
    )}
  </View>
);

interface SectionProps extends Omit<Props, 'sections'> {
  mode: string;
  section: MethodSection;
}

function Section({ mode, section, step, deposit, onManage }: SectionProps) {
  const { title, options, msg } = section;
  const isUsable = options.length > 0;
  const hasSavedCard = mode === 'CARD' && options.some(({ isSaved }) => isSaved);
  const hasLinkedWallet = mode === 'WALLET' && isUsable && deposit.paytm?.linked;
  return (
    <View role="region" aria-label={title}>
      <View style={styles.header}>
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold} style={styles.title}>
          {title}
        </TXText>
        {hasSavedCard && <Link text="Manage" onPress={() => onManage('CARD')} />}
        {hasLinkedWallet && <Link text="Manage" onPress={() => onManage('WALLET')} />}
        {mode === 'UPI' && isUsable && step.flow === 'gst' && (
          <Link text="View All" onPress={() => step.open({ method: 'UPI' })} />
        )}
      </View>
      <MethodCard>
        {options.map((row) => (
          <ListedMethod
            key={`${row.paymentType}${instrumentOf(row)}`}
            {...deposit}
            row={row}
            section={mode}
            step={step}
          />
        ))}
        {!isUsable && (
          <MethodRowFrame
            isDimmed
            image={getPaymentMethodImage(mode)}
            title={title}
            option={{ msg }}
            step={step}
            end={<RowArrow />}
          />
        )}
      </MethodCard>
    </View>
  );
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.link}>
    <TXText type={fontType.BC_13} weight={FONTS.medium} color={THEME.success} style={styles.underlined}>
      {text}
    </TXText>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  // The first heading already has space above it.
  list: { gap: normalize(8), marginTop: -normalize(12) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
  title: { flex: 1, paddingVertical: normalize(8) },
  link: { justifyContent: 'center', minHeight: 48 },
  underlined: { textDecorationLine: 'underline' },
});
