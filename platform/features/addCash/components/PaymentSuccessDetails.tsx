import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAnnounced } from '@/device/screenReader';
import { system } from '@/device/system';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { Icon } from '@/platform/ui/Icon';
import { RippleSurface } from '@/platform/ui/RippleSurface';
import { getPaymentModeName, type ReceiptStatus, receiptStatusOf } from '../payment/receipt';
import { useInvoice } from '../payment/useInvoice';
import { useReceipt } from '../payment/useReceipt';
import type { OrderDetails } from '../records';
import { DiscountCreditBox } from './DiscountCreditBox';

/** The title's last word and the header's background. The icon is the same for every status. */
const HEADERS: Record<ReceiptStatus, { statusText: string; colors: [string, string] }> = {
  paid: { statusText: 'Successful', colors: ['#56D041', '#004722'] },
  failed: { statusText: 'Failed', colors: ['#FE4850', '#B93235'] },
  processing: { statusText: 'Processing', colors: ['rgba(240, 141, 50, 1)', 'rgba(240, 141, 50, 0.5)'] },
};

interface Props {
  /** The buttons above the title, such as the one that closes the receipt. */
  navigationBar: ReactNode;
  /** The deposit was only needed to join a game: the receipt is a sheet, without the transaction details. */
  isDeltaAmountFlow?: boolean;
  orderDetails?: OrderDetails;
}

/** The receipt of a deposit with the GST wallet: what was paid, the tax, and what was credited. */
export function PaymentSuccessDetails({
  navigationBar,
  isDeltaAmountFlow = false,
  orderDetails: initialDetails = {},
}: Props) {
  const orderDetails = useReceipt(initialDetails);
  const { orderId, createdAt, addCashDetails: pack = {} } = orderDetails;
  const status = receiptStatusOf(orderDetails);
  const { statusText, colors } = HEADERS[status];
  const isPaid = status === 'paid';
  const title = [pack.buyInValue, 'add cash', statusText].filter((part) => part !== undefined).join(' ');
  // When a sheet opens, Android's screen reader reads its title automatically.
  useAnnounced(isDeltaAmountFlow && system !== 'ios' ? '' : title);
  const downloadInvoice = useInvoice(orderId);
  return (
    <>
      <LinearGradient colors={colors}>
        {navigationBar}
        <View style={styles.title}>
          <TXText role="heading" type={fontType.BC_24} weight={FONTS.bold} style={styles.fill}>
            {title}
          </TXText>
          <Icon name="check-circle" size={normalize(48)} />
        </View>
        {isPaid && Boolean(pack.totalTax) && (
          <RippleSurface onPress={downloadInvoice} style={styles.invoice}>
            <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
              Download invoice
            </TXText>
            <Icon name="download-simple" />
          </RippleSurface>
        )}
      </LinearGradient>
      <ScrollView contentContainerStyle={styles.body}>
        {isPaid && pack.transactionAmount !== undefined && (
          <Block title="Add Cash details" isBare={isDeltaAmountFlow}>
            <Row title="Add Cash Amount" value={`₹${pack.transactionAmount}`} />
            {pack.totalTax !== undefined && (
              <Row
                title={pack.effectiveTaxRate === undefined ? 'GST' : `GST(${pack.effectiveTaxRate}%)`}
                subtitle="Paid to Govt. of India"
                value={`-₹${pack.totalTax}`}
              />
            )}
            <View style={styles.dashes} />
            {pack.taxableAmount !== undefined && (
              <Row title="Added to Player Game Balance" value={`₹${pack.taxableAmount}`} />
            )}
            {Boolean(pack.discountCredits) && (
              <DiscountCreditBox title="Discount Credits" dc={`+ ${pack.discountCredits}`} />
            )}
            <View style={styles.line} />
            <Row title="Buy-in Value" subtitle="Use to play games" value={String(pack.buyInValue)} />
          </Block>
        )}
        {!isDeltaAmountFlow && (
          <Block title="Transaction details">
            <Row title="Date & time" value={getFormattedTimeDate(createdAt)} />
            <Row title="Payment mode" value={getPaymentModeName(orderDetails)} />
            <Row title="Transaction ID" value={orderId ?? ''} />
            <Row title="Credited to" value="Player Game Balance" />
          </Block>
        )}
      </ScrollView>
    </>
  );
}

const Block = ({ title, isBare, children }: { title: string; isBare?: boolean; children: ReactNode }) => (
  <View style={!isBare && styles.box}>
    {!isBare && <LinearGradient colors={['#5B43C933', '#2D0E5033']} style={styles.boxFill} />}
    <View style={styles.rows}>
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
        {title}
      </TXText>
      {children}
    </View>
  </View>
);

/** A label and its value, which can be selected to copy it. */
const Row = ({ title, subtitle, value }: { title: string; subtitle?: string; value: string }) => (
  <View style={styles.row}>
    <View style={styles.fill}>
      <TXText type={fontType.BC_14} color={THEME.supportingText}>
        {title}
      </TXText>
      {subtitle && (
        <TXText type={fontType.BC_10} color={THEME.supportingText}>
          {subtitle}
        </TXText>
      )}
    </View>
    <TXText selectable type={fontType.BC_14} style={styles.value}>
      {value}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(12),
    paddingBottom: normalize(20),
    paddingHorizontal: normalize(16),
  },
  invoice: {
    alignItems: 'center',
    borderColor: '#FFFFFF40',
    borderTopWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: normalize(52),
    paddingHorizontal: normalize(16),
  },
  body: { gap: normalize(16), padding: normalize(16) },
  box: { borderColor: '#5B43C9', borderRadius: normalize(12), borderWidth: 1, overflow: 'hidden' },
  boxFill: StyleSheet.absoluteFill,
  rows: { gap: normalize(12), padding: normalize(16) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(16) },
  value: { flexShrink: 1, maxWidth: '65%', textAlign: 'right' },
  dashes: { borderColor: THEME.faintText, borderStyle: 'dashed', borderTopWidth: 1 },
  line: { backgroundColor: THEME.line, height: 1 },
});
