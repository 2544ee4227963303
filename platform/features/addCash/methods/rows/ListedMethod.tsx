import type { BankOption } from '@/platform/core/remoteConfig/configRecords';
import type { SavedWallet } from '../../records';
import { CardPayment, type CardRowProps } from './CardPayment';
import { GenericPayment } from './GenericPayment';
import { NetbankingPayment } from './NetbankingPayment';
import { OtherWalletsPayment } from './OtherWalletsPayment';
import { PaytmPayment } from './PaytmPayment';
import { SavedCardPayment } from './SavedCardPayment';

/** What some kinds of rows need besides their method. */
export interface ListFacts extends Pick<CardRowProps, 'showBonusForTokenizedCards' | 'tokenization'> {
  paytm?: SavedWallet;
  banks: BankOption[];
}

/** Renders a row of the list according to its method. */
export function ListedMethod({ paytm, banks, ...props }: CardRowProps & ListFacts) {
  const { row, section, step } = props;
  const { paymentMethod, paymentType, otherWallets } = row;
  const isPaytmWallet = paymentType === 'PAYTM' || (section === 'WALLET' && paymentMethod === 'PAYTM');

  if (row.disabled && section === 'SAVED') return <GenericPayment {...props} banks={banks} />;
  if (row.cardFingerprint) return <SavedCardPayment {...props} />;
  if (section === 'CARD') return <CardPayment {...props} />;
  if (isPaytmWallet) return <PaytmPayment {...props} wallet={paytm} />;
  if (otherWallets) return <OtherWalletsPayment wallets={otherWallets} step={step} />;
  if (section === 'NETBANKING') return <NetbankingPayment {...props} banks={banks} />;
  return <GenericPayment {...props} banks={banks} />;
}
