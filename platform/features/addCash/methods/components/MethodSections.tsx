/*
 * Draws the payment methods as a column of sections, each with a heading, an optional link and a
 * panel of rows. Sections that are absent or fail `isSectionShown` are left out; the others share
 * one step, one set of row data and one callback. The links keep no state here: "Manage" reports
 * its section to the parent, and "View All" asks the step to open the UPI view.
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { MethodSection, PaymentSections } from '../../setup/getAvailablePaymentMethods';
import { getPaymentMethodImage } from '../../setup/paymentMethodConfig';
import { isSectionShown, rowKeyOf } from '../methodRows';
import type { MethodStep } from '../methodStep';
import { ListedMethod, type RowExtras } from '../rows/ListedMethod';
import { MethodPanel } from './MethodPanel';
import { MethodRowFrame, RowArrow } from './MethodRowFrame';

/** The sections with a "Manage" link, which opens a sheet to remove saved methods. */
export type ManagedSection = 'CARD' | 'WALLET';

interface Props {
  sections: PaymentSections;
  step: MethodStep;
  rowExtras: RowExtras;
  onManage: (section: ManagedSection) => void;
}

/**
 * Sections appear in the order in which their keys were added to `sections`. The radio group
 * encloses them all, so selectable rows in different sections belong to one choice.
 */
export const MethodSections = ({ sections, ...shared }: Props) => (
  <View role="radiogroup" aria-label="Payment Methods" style={styles.list}>
    {Object.entries(sections).map(
      ([sectionKey, section]) =>
        section &&
        isSectionShown(section) && <Section key={sectionKey} {...shared} sectionKey={sectionKey} section={section} />,
    )}
  </View>
);

interface SectionProps extends Omit<Props, 'sections'> {
  /** "SAVED", or a payment mode such as "UPI". */
  sectionKey: string;
  section: MethodSection;
}

/**
 * Draws one `ListedMethod` per option, or a single faded row with `msg` when there are none. That
 * row gets no `onPress`, so it is not a button.
 */
function Section({ sectionKey, section, step, rowExtras, onManage }: SectionProps) {
  const { title, options, msg } = section;
  // An empty list also drops the "View All" link and the wallet's "Manage" link.
  const hasMethods = options.length > 0;
  // One saved card among the options is enough. Saved cards listed under another key, such as
  // "SAVED", do not bring up the link.
  const hasSavedCard = sectionKey === 'CARD' && options.some(({ isSaved }) => isSaved);
  // A wallet record alone is not enough: it must be linked. Without a record this is undefined,
  // which React draws as nothing.
  const hasLinkedWallet = sectionKey === 'WALLET' && hasMethods && rowExtras.paytmWallet?.linked;
  return (
    <View role="region" aria-label={title}>
      <View style={styles.header}>
        <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold} style={styles.title}>
          {title}
        </TXText>
        {hasSavedCard && <Link text="Manage" onPress={() => onManage('CARD')} />}
        {hasLinkedWallet && <Link text="Manage" onPress={() => onManage('WALLET')} />}
        {/* With the classic wallet, the section already shows all UPI apps. */}
        {sectionKey === 'UPI' && hasMethods && step.flow === 'gst' && (
          <Link text="View All" onPress={() => step.openView({ method: 'UPI' })} />
        )}
      </View>
      <MethodPanel>
        {options.map((row) => (
          <ListedMethod key={rowKeyOf(row)} {...rowExtras} row={row} section={sectionKey} step={step} />
        ))}
        {!hasMethods && (
          // The payment mode can't be used now, and `msg` says why.
          <MethodRowFrame
            isDimmed
            image={getPaymentMethodImage(sectionKey)}
            title={title}
            option={{ msg }}
            step={step}
            end={<RowArrow />}
          />
        )}
      </MethodPanel>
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

/**
 * `header` and `link` have the same minimum height, so a heading keeps its height with or without
 * a link, as long as the texts fit.
 */
const styles = StyleSheet.create({
  // The first heading already has space above it.
  list: { gap: normalize(8), marginTop: -normalize(12) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: 48 },
  title: { flex: 1, paddingVertical: normalize(8) },
  link: { justifyContent: 'center', minHeight: 48 },
  underlined: { textDecorationLine: 'underline' },
});
