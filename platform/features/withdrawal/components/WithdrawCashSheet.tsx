import * as events from '../events';
import { openAccountForm } from '../openAccountForm';
import type { WithdrawalAccounts } from '../withdrawalRecords';
import { PaytmWarning, UnclearOutcome, WithdrawHowItWorks, WithdrawLimitSheet } from './WithdrawSheets';

/**
 * "dayLimit": no more withdrawals are allowed today. "paytmWarning": the Paytm bank will soon accept no more money.
 * "unclear": the response to the request was lost or unclear, so the withdrawal may exist.
 */
export type OpenSheet = 'howItWorks' | 'dayLimit' | 'paytmWarning' | 'unclear';

interface Props {
  sheet: OpenSheet;
  accounts?: WithdrawalAccounts;
  onClose: () => void;
  /** Continues in spite of the Paytm warning. Also closes the sheet. */
  onWithdraw: () => void;
  onShowTransactions: () => void;
}

export function WithdrawCashSheet({ sheet, accounts, onClose, onWithdraw, onShowTransactions }: Props) {
  const closeAnd = (action: () => void) => () => {
    onClose();
    action();
  };
  switch (sheet) {
    case 'howItWorks':
      return <WithdrawHowItWorks onClose={onClose} />;
    case 'dayLimit':
      return <WithdrawLimitSheet onClose={closeAnd(events.dayLimitClosed)} />;
    case 'unclear':
      return <UnclearOutcome onShowTransactions={closeAnd(onShowTransactions)} onClose={onClose} />;
    case 'paytmWarning':
      return (
        accounts && (
          <PaytmWarning
            onAddBank={closeAnd(() => {
              openAccountForm('bank', accounts);
              events.paytmWarningAnswered('AddBank');
            })}
            onWithdraw={() => {
              onWithdraw();
              events.paytmWarningAnswered('Withdraw');
            }}
            onClose={closeAnd(events.paytmWarningClosed)}
          />
        )
      );
  }
}
