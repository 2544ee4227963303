import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { MethodRow, MethodSection, PaymentSections } from '../../addCash/getAvailablePaymentMethods';
import { getPaymentMethodImage } from '../../addCash/paymentMethodConfig';
import type { SavedWallet } from '../../addCash/records';
import type { MethodStepProps } from '../../addCash/stepProps';
import { isListed } from '../methodRows';
import type { MethodStep } from '../methodStep';
import { CardPayment } from '../rows/CardPayment';
import { GenericPayment } from '../rows/GenericPayment';
import { NetbankingPayment } from '../rows/NetbankingPayment';
import { OtherWalletsPayment } from '../rows/OtherWalletsPayment';
import { PaytmPayment } from '../rows/PaytmPayment';
import { SavedCardPayment } from '../rows/SavedCardPayment';
import { MethodCard } from './MethodCard';
import { MethodRowFrame, RowArrow } from './MethodRowFrame';

export type ManagedSection = 'CARD' | 'WALLET';

interface Props {
  sections: PaymentSections;
  step: MethodStep;
  paytm?: SavedWallet;
  cards: Pick<MethodStepProps, 'showBonusForTokenizedCards'> & Pick<MethodStepProps['paymentConfig'], 'tokenization'>;
  onManage: (section: ManagedSection) => void;
}

/** All methods that can be paid with. */
export const MethodSections = (props: Props) => (
  <View role="radiogroup" aria-label="Payment Methods" style={styles.list}>
    {Object.entries(props.sections).map(
      ([mode, section]) =>
        section && isListed(section) && <Section key={mode} {...props} mode={mode} section={section} />,
    )}
  </View>
);

function Section({ mode, section, ...list }: Props & { mode: string; section: MethodSection }) {
  const { step, paytm, onManage } = list;
  const { title, options, msg } = section;
  const hasSavedCard = mode === 'CARD' && options.some(({ isSaved }) => isSaved);
  const canManage = hasSavedCard || (mode === 'WALLET' && options.length > 0 && paytm?.linked);
  return (
    <View role="region" aria-label={title}>
      <View style={styles.header}>
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold} style={styles.title}>
          {title}
        </TXText>
        {canManage && <Link text="Manage" onPress={() => onManage(mode as ManagedSection)} />}
        {mode === 'UPI' && options.length > 0 && <Link text="View All" onPress={() => step.open({ method: 'UPI' })} />}
      </View>
      <MethodCard>
        {options.length > 0 ? (
          options.map((row, at) => rowFor({ ...list, mode, section, row, key: `${row.paymentMethod}${at}` }))
        ) : (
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

interface RowPlace extends Omit<Props, 'onManage' | 'sections'> {
  key: string;
  mode: string;
  section: MethodSection;
  row: MethodRow;
  sections: PaymentSections;
}

function rowFor({ key, mode, section, row, sections, step, paytm, cards }: RowPlace) {
  const shared = { row, step, section: mode };
  const { paymentMethod, paymentType } = row;
  const generic = <GenericPayment key={key} {...shared} banks={sections.NETBANKING?.allBanks} />;
  if (row.disabled && mode === 'SAVED') return generic;
  if (row.cardFingerprint) return <SavedCardPayment key={key} {...shared} {...cards} />;
  if (mode === 'CARD') return <CardPayment key={key} {...shared} {...cards} />;
  if (paymentType === 'PAYTM' || (mode === 'WALLET' && paymentMethod === 'PAYTM')) {
    return <PaytmPayment key={key} {...shared} wallet={paytm} />;
  }
  if (row.otherWallets) return <OtherWalletsPayment key={key} wallets={row.otherWallets} step={step} />;
  if (mode === 'NETBANKING') return <NetbankingPayment key={key} {...shared} banks={section.allBanks ?? []} />;
  return generic;
}

const styles = StyleSheet.create({
  // The first heading has room of its own above it.
  list: { gap: normalize(8), marginTop: -normalize(12) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
  title: { flex: 1, paddingVertical: normalize(8) },
  link: { justifyContent: 'center', minHeight: 48 },
  underlined: { textDecorationLine: 'underline' },
});
