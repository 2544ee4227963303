import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { roundTo1 } from '@/platform/core/utils/amounts';
import { getFormattedTimeDate } from '@/platform/core/utils/dates';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MoneyText } from '@/platform/ui/MoneyText';
import { Sheet } from '@/platform/ui/popups/Sheet';
import type { DepositDraft } from '../depositDraft';
import { useReceipt } from '../payment/useReceipt';
import type { OrderDetails } from '../records';
import { BenefitRows, benefitsIn } from './BenefitRows';

const text = textsOf('addCash');

interface Props {
  /** The payment that has just succeeded; undefined closes the sheet. */
  paid?: { order: OrderDetails; deposit: DepositDraft };
  /** The player gets most benefits only after KYC. */
  needsKyc: boolean;
  onClose: () => void;
}

/** A sheet after a classic payment: the amount that was added, its benefits, and the new balance. */
export function ClassicPaymentSuccess({ paid, needsKyc, onClose }: Props) {
  // Keep the content while the sheet slides away.
  const [shown, setShown] = useState(paid);
  if (paid && paid.order !== shown?.order) setShown(paid);
  if (!shown) return null;
  const { order, deposit } = shown;
  return (
    <Sheet isOpen={paid !== undefined} title={text('moneyAdded')} onClose={onClose}>
      <View style={styles.centred}>
        <Icon name="check-circle-fill" size={normalize(64)} color={THEME.success} />
        <TXText type={fontType.BC_32} weight={FONTS.bold}>
          ₹{deposit.amount}
        </TXText>
        <TXText type={fontType.BC_14} color={THEME.success}>
          {text('addSuccess')}
        </TXText>
      </View>
      <View style={[styles.box, styles.line]}>
        <Icon name="wallet" size={normalize(20)} />
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.fill}>
          {text('balance')}
        </TXText>
        <NewBalance order={order} />
      </View>
      {benefitsIn(deposit.offer).length > 0 && (
        <View style={styles.box}>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {text('benefits')}
          </TXText>
          <BenefitRows offer={deposit.offer} needsKyc={needsKyc} color={THEME.text} />
        </View>
      )}
      <View style={styles.line}>
        <LabelledValue title={text('timeDate')} value={getFormattedTimeDate(order.createdAt)} />
        {order.orderId && <LabelledValue title={text('transID')} value={order.orderId} />}
      </View>
    </Sheet>
  );
}

function NewBalance({ order }: { order: OrderDetails }) {
  // Polls until the server has recorded the payment, then refreshes the balance.
  useReceipt(order);
  return (
    <MoneyText
      balance="totalBalance"
      format={(amount) => `₹${roundTo1(amount)}`}
      type={fontType.BC_18}
      weight={FONTS.semiBold}
    />
  );
}

const LabelledValue = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.fill}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {title}
    </TXText>
    <TXText selectable type={fontType.BC_12}>
      {value}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  box: { backgroundColor: THEME.raised, borderRadius: normalize(14), gap: normalize(4), padding: normalize(12) },
  line: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  fill: { flex: 1 },
});
