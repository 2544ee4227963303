import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AMOUNT_FORMAT_TYPE } from '@/platform/core/constants';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedRupeeAmount } from '@/platform/core/utils/amounts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { VODLogo } from '@/platform/ui/VODLogo';
import { calculationOpened } from '../events';
import { OFFER_TYPE } from '../withdrawalRecords';
import { SummaryRow } from './SummaryRow';

/** The amounts of a withdrawal in rupees, as named by the server. Those that are missing or 0 have no row. */
export interface WithdrawalSummary {
  /** A value of OFFER_TYPE. */
  offerType?: number;
  /** The name of the offer, and a short description. */
  label?: string;
  title?: string;
  offerImgUrl?: string;
  /** `ds`: the discount credits that the player gets with the offer. */
  offerCredit?: { ds?: number };
  /** The amount that the player wants to withdraw. Called `totalAmountRequested` once the withdrawal exists. */
  requestedAmount?: number;
  totalAmountRequested?: number;
  /** The part that is moved to the game balance. */
  gsAmount?: number;
  /** The amount that reaches the bank. Called `amount` once the withdrawal exists. */
  withdrawalAmount?: number;
  amount?: number;
  /** The part for the bank, before fee and TDS. */
  bsAmount?: number;
  withdrawalFee?: number;
  tdsDeducted?: number;
  /** The financial year of the withdrawal is over, so its TDS is not refunded. */
  isYearEndWithdrawal?: boolean;
}

interface Props {
  withdrawalData?: WithdrawalSummary;
  /** The player has not chosen an offer that avoids TDS. */
  isTdsFlow?: boolean;
  /** How far the withdrawal is. Undefined until the player has confirmed it. */
  outcome?: 'successful' | 'failed' | 'processing';
  /** With this id, the dialog that explains the TDS loads its own figures instead of using `withdrawalData`. */
  transactionId?: string | number;
  /** The place where the summary is shown, for analytics. */
  flow?: string;
}

interface Mark {
  icon: IconName;
  color: string;
}
const DONE: Mark = { icon: 'check-circle-fill', color: THEME.success };
const BANK_MARKS: Record<NonNullable<Props['outcome']>, Mark> = {
  successful: DONE,
  failed: { icon: 'x-circle-fill', color: THEME.danger },
  processing: { icon: 'hourglass-fill', color: THEME.notice },
};

const text = textsOf('tds');

/** Shows how a withdrawal from the GST wallet is split between bank and game balance, and what is deducted. */
export function TransactionSummaryGST({
  withdrawalData = {},
  isTdsFlow = false,
  outcome,
  transactionId,
  flow = '',
}: Props) {
  const { offerType = OFFER_TYPE.REGULAR, offerCredit, tdsDeducted, withdrawalFee } = withdrawalData;
  /** The offer that gives no extra credits. */
  const isRegularOffer = !isTdsFlow && offerType === OFFER_TYPE.REGULAR;
  const [areDeductionsShown, setDeductionsShown] = useState(isTdsFlow || isRegularOffer);
  // The game balance and the credits increase at once. Only the bank takes time, and may refuse.
  const gameMark = outcome && DONE;

  const showCalculation = () => {
    calculationOpened(flow);
    if (!areDeductionsShown) return setDeductionsShown(true);
    const data = transactionId === undefined ? { withdrawalData } : { transactionId };
    openPlatformDialog('TDS_TAX_BREAKDOWN', data);
  };

  return (
    <LinearGradient
      colors={isTdsFlow ? GRADIENTS.withdrawalOption : GRADIENTS.noTdsWithdrawalOption}
      style={[styles.card, !isTdsFlow && styles.offerCard]}
    >
      <OfferName {...withdrawalData} />
      {offerCredit?.ds ? <ExtraCredits amount={offerCredit.ds} mark={gameMark} /> : null}
      <SummaryRow
        name={text('requestedAmt')}
        value={outcome ? withdrawalData.totalAmountRequested : withdrawalData.requestedAmount}
      />
      {!isTdsFlow && !isRegularOffer && <View style={styles.divider} />}
      <SummaryRow name={text('winningsToGameBalance')} value={withdrawalData.gsAmount} mark={gameMark} />
      <SummaryRow
        name={text('winningsToBankAC')}
        value={outcome ? withdrawalData.amount : withdrawalData.withdrawalAmount}
        mark={outcome && BANK_MARKS[outcome]}
        onShowCalculation={!areDeductionsShown && (tdsDeducted || withdrawalFee) ? showCalculation : undefined}
      />
      {areDeductionsShown && (
        <Deductions data={withdrawalData} hasFailed={outcome === 'failed'} onShowCalculation={showCalculation} />
      )}
    </LinearGradient>
  );
}

function OfferName({ label, title, offerImgUrl }: WithdrawalSummary) {
  if (!label) return null;
  return (
    <View style={styles.header}>
      <View style={styles.offer}>
        {offerImgUrl ? <Image aria-hidden source={{ uri: offerImgUrl }} style={styles.offerIcon} /> : null}
        <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
          {label}
        </TXText>
      </View>
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {title}
      </TXText>
    </View>
  );
}

const ExtraCredits = ({ amount, mark }: { amount: number; mark?: Mark }) => (
  <View style={styles.credits}>
    {mark && <Icon name={mark.icon} size={normalize(16)} color={mark.color} />}
    <TXText type={fontType.BC_14} color={THEME.notice} style={styles.grow}>
      {text('extraDiscountCredits')}
    </TXText>
    <TXText type={fontType.BC_16} weight={FONTS.semiBold} color={THEME.notice}>
      +{getFormattedRupeeAmount(amount, AMOUNT_FORMAT_TYPE.COMMA_SEPARATED_NUMBERS)}
    </TXText>
    <VODLogo />
  </View>
);

interface DeductionsProps {
  data: WithdrawalSummary;
  hasFailed: boolean;
  onShowCalculation: () => void;
}

/** The fee and the TDS on the part for the bank. If the withdrawal has failed, shows what was refunded. */
function Deductions({ data, hasFailed, onShowCalculation }: DeductionsProps) {
  const { bsAmount, withdrawalFee = 0, tdsDeducted = 0, isYearEndWithdrawal } = data;
  const isTdsRefunded = hasFailed && !isYearEndWithdrawal;
  return (
    <View style={styles.calculation}>
      <SummaryRow name={text('withdrawAmt')} value={bsAmount} isDim />
      <SummaryRow
        name={text(hasFailed ? 'withdrawFeeRefunded' : 'withdrawFee')}
        value={hasFailed ? withdrawalFee : -withdrawalFee}
        isDim
      />
      <SummaryRow
        name={text(isTdsRefunded ? 'tdsAmtRefunded' : 'tdsAmt')}
        value={isTdsRefunded ? tdsDeducted : -tdsDeducted}
        isDim
        onShowCalculation={onShowCalculation}
      />
      {isYearEndWithdrawal && tdsDeducted !== 0 && (
        <View>
          <TXText type={fontType.BC_12} weight={FONTS.semiBold}>
            Note
          </TXText>
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {getConfig('withdraw_config')?.tdsUnrefundableText}
          </TXText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(12),
    padding: normalize(16),
  },
  offerCard: { borderColor: THEME.faintText },
  header: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: normalize(8) },
  offer: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(6),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(4),
  },
  offerIcon: { height: normalize(18), width: normalize(18) },
  credits: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  grow: { flex: 1 },
  divider: { borderColor: THEME.fieldLine, borderStyle: 'dashed', borderTopWidth: 1 },
  calculation: {
    borderColor: THEME.fieldLine,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(12),
    padding: normalize(12),
  },
});
