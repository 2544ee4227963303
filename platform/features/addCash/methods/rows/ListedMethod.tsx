import type { BankOption } from '@/platform/core/remoteConfig/configRecords';
import type { SavedWallet } from '../../records';
import { CardPayment, type CardRowProps } from './CardPayment';
import { GenericPayment } from './GenericPayment';
import { NetbankingPayment } from './NetbankingPayment';
import { OtherWalletsPayment } from './OtherWalletsPayment';
import { PaytmPayment } from './PaytmPayment';
import { SavedCardPayment } from './SavedCardPayment';

/** Data that only some kinds of rows need. */
export interface RowExtras extends Pick<CardRowProps, 'showBonusForTokenizedCards' | 'tokenization'> {
  paytmWallet?: SavedWallet;
  banks: BankOption[];
}

/** A row in the list of payment methods. Chooses the component that fits the row's method. */
export function ListedMethod({ paytmWallet, banks, ...props }: CardRowProps & RowExtras) {
  const { row, section, step } = props;
  const { paymentMethod, paymentType, otherWallets } = row;
  // Among the saved methods, Paytm has a type of its own. Among the wallets, its type is "WALLET" like that of the
  // others.
  const isPaytmWallet = paymentType === 'PAYTM' || (section === 'WALLET' && paymentMethod === 'PAYTM');

  // A saved method that is down only shows the reason, whatever its kind.
  if (row.disabled && section === 'SAVED') return <GenericPayment {...props} banks={banks} />;
  if (row.cardFingerprint) return <SavedCardPayment {...props} />;
  if (section === 'CARD') return <CardPayment {...props} />;
  if (isPaytmWallet) return <PaytmPayment {...props} wallet={paytmWallet} />;
  if (otherWallets) return <OtherWalletsPayment wallets={otherWallets} step={step} />;
  if (section === 'NETBANKING') return <NetbankingPayment {...props} banks={banks} />;
  return <GenericPayment {...props} banks={banks} />;
}
