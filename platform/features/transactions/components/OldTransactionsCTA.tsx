import { navigate } from '@/platform/core/navigation';
import { textsOf } from '@/platform/i18n/languagesJson';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { detailsLoaded } from '../historyEvents';
import { TRANSACTION_DETAILS_ROUTE } from '../transactionTable';

const text = textsOf('myTransactions');

export function OldTransactionsCTA() {
  const open = () => {
    // Analytics counts this like opening the details of a transaction.
    detailsLoaded('OLD_TXNS', TRANSACTION_DETAILS_ROUTE.ALL_TRANSACTIONS);
    navigate('AllTransactionsOld');
  };
  return <NudgeBlock icon="clock" title={text('oldTransactions')} body={text('oldTxnsMessage')} onPress={open} />;
}
