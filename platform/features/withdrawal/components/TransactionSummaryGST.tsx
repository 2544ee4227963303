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

/** In rupees. Amounts that are missing or 0 have no row. */
export interface WithdrawalSummary {
  offerType?: number;
  label?: string;
  title?: string;
  offerImgUrl?: string;
  offerCredit?: { ds?: number };
  /** The amount requested. Once the withdrawal was made, `totalAmountRequested` is used instead. */
  requestedAmount?: number;
  totalAmountRequested?: number;
  gsAmount?: number;
  /** The amount sent to the bank. Once the withdrawal was made, `amount` is used instead. */
  withdrawalAmount?: number;
  amount?: number;
  /** The amount before fee and tax. */
  bsAmount?: number;
  withdrawalFee?: number;
  tdsDeducted?: number;
  /** The financial year of the withdrawal is over, so its TDS is not refunded. */
  isYearEndWithdrawal?: boolean;
}

interface Props {
  withdrawalData?: WithdrawalSummary;
  /** The withdrawal is made with TDS, not through an offer. */
  isTdsFlow?: boolean;
  /** The state of a withdrawal that was made. Without it the summary is a proposal. */
  outcome?: 'successful' | 'failed' | 'processing';
  /** Used to load the calculation if the summary lacks some of its figures. */
  transactionId?: string | number;
  /** Where the calculation is opened, for analytics. */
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

/** Shows how a withdrawal is split: to the bank, to the game balance, and the deductions. */
export function TransactionSummaryGST({
  withdrawalData = {},
  isTdsFlow = false,
  outcome,
  transactionId,
  flow = '',
}: Props) {
  const { offerType = OFFER_TYPE.REGULAR, offerCredit, tdsDeducted, withdrawalFee } = withdrawalData;
  const isRegular = !isTdsFlow && offerType === OFFER_TYPE.REGULAR;
  const [isExpanded, setExpanded] = useState(isTdsFlow || isRegular);
  const mark = outcome && DONE;

  const showCalculation = () => {
    calculationOpened(flow);
    if (!isExpanded) return setExpanded(true);
    const data = transactionId === undefined ? { withdrawalData } : { transactionId };
    openPlatformDialog('TDS_TAX_BREAKDOWN', data);
  };

  return (
    <LinearGradient
      colors={isTdsFlow ? GRADIENTS.withdrawalOption : GRADIENTS.noTdsWithdrawalOption}
      style={[styles.card, !isTdsFlow && styles.offerCard]}
    >
      <OfferName {...withdrawalData} />
      {offerCredit?.ds ? <ExtraCredits amount={offerCredit.ds} mark={mark} /> : null}
      <SummaryRow
        name={text('requestedAmt')}
        value={outcome ? withdrawalData.totalAmountRequested : withdrawalData.requestedAmount}
      />
      {!isTdsFlow && !isRegular && <View style={styles.divider} />}
      <SummaryRow name={text('winningsToGameBalance')} value={withdrawalData.gsAmount} mark={mark} />
      <SummaryRow
        name={text('winningsToBankAC')}
        value={outcome ? withdrawalData.amount : withdrawalData.withdrawalAmount}
        mark={outcome && BANK_MARKS[outcome]}
        onShowCalculation={!isExpanded && (tdsDeducted || withdrawalFee) ? showCalculation : undefined}
      />
      {isExpanded && (
        <Calculation data={withdrawalData} hasFailed={outcome === 'failed'} onShowCalculation={showCalculation} />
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

interface CalculationProps {
  data: WithdrawalSummary;
  hasFailed: boolean;
  onShowCalculation: () => void;
}

/** The deductions on the way to the bank, or what was refunded. */
function Calculation({ data, hasFailed, onShowCalculation }: CalculationProps) {
  const { bsAmount, withdrawalFee = 0, tdsDeducted = 0, isYearEndWithdrawal } = data;
  const isTdsBack = hasFailed && !isYearEndWithdrawal;
  return (
    <View style={styles.calculation}>
      <SummaryRow name={text('withdrawAmt')} value={bsAmount} isDim />
      <SummaryRow
        name={text(hasFailed ? 'withdrawFeeRefunded' : 'withdrawFee')}
        value={hasFailed ? withdrawalFee : -withdrawalFee}
        isDim
      />
      <SummaryRow
        name={text(isTdsBack ? 'tdsAmtRefunded' : 'tdsAmt')}
        value={isTdsBack ? tdsDeducted : -tdsDeducted}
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
