import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { icons } from '@/platform/assets/icons';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { TransactionDetailsBody } from '../components/TransactionDetailsBody';
import { TransactionTag } from '../components/TransactionTag';
import { TransactionTagGst } from '../components/TransactionTagGst';
import { TotalSection, WalletContainer } from '../components/WalletContainer';
import { TotalSectionGst, WalletContainerGst } from '../components/WalletContainerGst';
import type { TransactionPart, TransactionRecord } from '../historyCalls';
import { detailsLoaded, invoiceProperties, trackTransactionEvent } from '../historyEvents';
import { isAddCashWithdrawalTransaction, TRANSACTION_DETAILS_ROUTE } from '../transactionTable';
import { useInvoiceDownload } from '../useInvoiceDownload';

const text = textsOf('myTransactions');
/** In characters. Limits the text that says how a deposit was paid. */
const MAX_PAYMENT_MODE_TEXT_SIZE = 32;

/** Whether a transaction is a deposit with GST. The player can download an invoice for these. */
const isTaxedDeposit = ({ txnCategory, walletSwitch, amountBreakup }: TransactionRecord) =>
  walletSwitch === true &&
  txnCategory === 'ADDCASH' &&
  (amountBreakup?.data ?? []).some(({ type, amount }: TransactionPart) => type === 'gst' && amount);

/** The details of a transaction, as received with the list. Withdrawals and taxes have their own screens. */
export function TransactionDetailsNew({ route, navigation }: ScreenProps<'TransactionDetails'>) {
  const { data: record = {}, isInvoice = false } = route.params ?? {};
  // `isInvoice`: opened from the list of invoices.
  const hasInvoice = isInvoice || isTaxedDeposit(record);
  const { isBusy, download } = useInvoiceDownload(record);
  const trackShown = useEffectEvent(() => {
    const { txnCategory, secondIdentification, thirdIdentification } = record;
    detailsLoaded(txnCategory, TRANSACTION_DETAILS_ROUTE.ALL_TRANSACTIONS);
    if (!hasInvoice) return;
    trackTransactionEvent('MPF_TXN_INVOICE_DETAILS_LOAD', {
      ...invoiceProperties(record),
      invoiceIdentifier1: secondIdentification,
      invoiceIdentifier2: thirdIdentification,
    });
  });
  useEffect(() => trackShown(), []);
  return (
    <Screen
      title={text('transactionDetails')}
      onBack={navigation.goBack}
      footer={
        hasInvoice && (
          <MainButton
            title={text('downloadInvoice')}
            icon={icons['download-simple']}
            isBusy={isBusy}
            onPress={() => void download()}
          />
        )
      }
    >
      <View style={styles.card}>
        <Heading {...record} />
        {record.walletSwitch ? (
          <>
            <WalletContainerGst record={record} />
            <TotalSectionGst record={record} />
          </>
        ) : (
          <>
            <WalletContainer record={record} />
            <TotalSection record={record} />
          </>
        )}
      </View>
      <TransactionDetailsBody record={record} isInvoice={hasInvoice} />
    </Screen>
  );
}

function Heading(record: TransactionRecord) {
  const { txnHeader, txnCategory, txnSubCategory, title1 = '', showVuzuvEzeziTag, detailsObj } = record;
  const isGstWallet = record.walletSwitch;
  // On this screen, only deposits have a status. For other transactions, `TransactionTag` shows nothing.
  const hasStatus = isAddCashWithdrawalTransaction(txnSubCategory);
  const isTooLong = hasStatus && title1.length > MAX_PAYMENT_MODE_TEXT_SIZE;
  return (
    <View style={styles.heading}>
      <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.centred}>
        {txnHeader}
      </TXText>
      {isGstWallet && txnCategory === 'ADDCASH' && <TransactionTag tagType={txnSubCategory} />}
      {(title1 !== '' || (hasStatus && !isGstWallet)) && (
        <View style={styles.payment}>
          {title1 !== '' && (
            <TextWithLogo
              text={isTooLong ? `${title1.slice(0, MAX_PAYMENT_MODE_TEXT_SIZE)}...` : title1}
              type={fontType.BC_13}
              textColor={THEME.supportingText}
              textStyle={styles.centred}
            />
          )}
          {!isGstWallet && <TransactionTag tagType={txnSubCategory} />}
        </View>
      )}
      {isGstWallet && showVuzuvEzeziTag && <TransactionTagGst />}
      {detailsObj?.Reason ? (
        <TXText type={fontType.BC_13} color={THEME.supportingText} style={styles.centred}>
          {text('reason')}
          {detailsObj.Reason}
        </TXText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(12), padding: normalize(16) },
  heading: { alignItems: 'center', gap: normalize(6) },
  payment: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: normalize(8),
    justifyContent: 'center',
  },
  centred: { textAlign: 'center' },
});
