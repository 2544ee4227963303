import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { rupeeSymbol } from '@/platform/core/constants';
import { navigate } from '@/platform/core/navigation';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedAmount } from '@/platform/core/utils/amounts';
import { modifyToFormat, parseTime } from '@/platform/core/utils/dates';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { getTimeDiff } from '../getTimeDiff';
import { type OlderRecord, withdrawalOf } from '../olderRecords';
import { TRANSACTION_DETAILS_ROUTE } from '../transactionTable';

const { onWhite } = THEME;
/** Withdrawals that took no longer than this show their duration. */
const QUICK_SECONDS = 100;
const COLOURS: Partial<Record<string, string>> = { Successful: onWhite.success, Failed: onWhite.danger };

interface Props {
  record: OlderRecord;
  /** The card is in the tab for withdrawals, where amounts have no sign, and the deducted tax is shown. */
  isWithdrawalTab: boolean;
  /** A tap on a withdrawal opens its details in both tabs, not only in the one for withdrawals. */
  opensDetails: boolean;
}

/** An entry of the older history. A tap expands it, or opens the screen with the details of a withdrawal. */
export function OlderCard({ record, isWithdrawalTab, opensDetails }: Props) {
  const [isExpanded, setExpanded] = useState(false);
  const { dsc: description, dtEp: createdAt, amt: amount, cdt: isCredit } = record;
  const withdrawal = withdrawalOf(record);
  const status = withdrawal && getWithdrawStatus(withdrawal.transactionStatusId);
  const color = (status && COLOURS[status]) ?? onWhite.text;
  const time = new Date(parseTime(createdAt) ?? 0);
  const sign = isWithdrawalTab ? '' : isCredit ? '+' : '-';
  const hasDetailsScreen = withdrawal && (isWithdrawalTab || opensDetails);
  const press = () => {
    if (!hasDetailsScreen) return setExpanded(!isExpanded);
    navigate('WithdrawalDetails', { data: withdrawal, parentRoute: TRANSACTION_DETAILS_ROUTE.WITHDRAWAL });
  };
  return (
    <OpacitySurface aria-expanded={hasDetailsScreen ? undefined : isExpanded} onPress={press} style={styles.card}>
      <View style={styles.row}>
        <View style={styles.date}>
          <TXText type={fontType.BC_10} color={onWhite.supportingText}>
            {modifyToFormat(time, 'MMM')}
          </TXText>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={onWhite.text}>
            {time.getDate()}
          </TXText>
        </View>
        <View style={styles.grow}>
          <TXText type={fontType.BC_14} color={onWhite.text}>
            {description}
          </TXText>
          {withdrawal && <Status status={status} color={color} {...withdrawal} />}
        </View>
        <View style={styles.amount}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={color}>
            {`${sign}${rupeeSymbol}${getFormattedAmount(amount)}`}
          </TXText>
          {isWithdrawalTab && withdrawal?.tdsDeducted !== undefined && (
            <TXText type={fontType.BC_10} color={onWhite.supportingText}>
              {`${languagesJson.getValue('tdsPolicyInfo', 'deducted')}  -${rupeeSymbol}${getFormattedAmount(withdrawal.tdsDeducted)}`}
            </TXText>
          )}
        </View>
        <Icon name={isExpanded ? 'caret-down' : 'caret-right'} size={normalize(14)} color={onWhite.faintText} />
      </View>
      {isExpanded && (
        <View style={styles.details}>
          <View style={styles.grow}>
            <DetailLine title="Transaction ID" value={record.tx} />
            <DetailLine title="Status" value={record.withSt} />
          </View>
          <DetailLine title="Time" value={modifyToFormat(time, 'h:mm A')} />
        </View>
      )}
    </OpacitySurface>
  );
}

interface StatusProps {
  status?: string;
  color: string;
  createdAt?: string;
  updatedAt?: string;
}

function Status({ status, color, createdAt, updatedAt }: StatusProps) {
  const seconds = getTimeDiff(createdAt, updatedAt);
  const isQuick = status === 'Successful' && seconds <= QUICK_SECONDS;
  return (
    <View style={styles.status}>
      {isQuick && <Icon name="lightning-fill" size={normalize(12)} color={color} />}
      <TXText type={fontType.BC_12} color={color}>
        {isQuick ? `${status} in ${Math.round(seconds)} seconds` : status}
      </TXText>
    </View>
  );
}

function DetailLine({ title, value }: { title: string; value?: string }) {
  if (!value) return null;
  return (
    <TXText type={fontType.BC_12} color={onWhite.supportingText}>
      {`${title}  `}
      <TXText type={fontType.BC_12} color={onWhite.text}>
        {value}
      </TXText>
    </TXText>
  );
}

const styles = StyleSheet.create({
  card: { gap: normalize(8), paddingHorizontal: normalize(16), paddingVertical: normalize(12) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: normalize(40) },
  date: {
    alignItems: 'center',
    borderColor: onWhite.line,
    borderRadius: normalize(8),
    borderWidth: 1,
    minWidth: normalize(40),
    padding: normalize(4),
  },
  grow: { flex: 1 },
  amount: { alignItems: 'flex-end' },
  status: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  details: { flexDirection: 'row', gap: normalize(12), paddingLeft: normalize(52) },
});
