import { deleteCard, delinkPaytm, serviceOutcome } from '../calls';
import type { MethodImage, SavedWallet } from '../records';
import type { MethodRow } from '../setup/getAvailablePaymentMethods';
import type { ManagedSection } from './components/MethodSections';
import { cardTitle } from './methodRows';

interface SavedKind {
  title: string;
  logo: MethodImage;
  isSaved: (row: MethodRow, wallet?: SavedWallet) => boolean;
  nameOf: (row: MethodRow) => string | undefined;
  /** What the control that takes it away says. Without a text it shows a bin. */
  removeText?: string;
  question: string;
  /** Answers why it has failed, or "". */
  remove: (row: MethodRow, walletId?: string) => Promise<string>;
  removedMessage: string;
}

/** What was saved can be taken away again. */
export const SAVED_KINDS: Record<ManagedSection, SavedKind> = {
  CARD: {
    title: 'Manage Cards',
    logo: 'card',
    isSaved: ({ isSaved }) => Boolean(isSaved),
    nameOf: cardTitle,
    question:
      'Are you sure you want to delete this payment method? You will have to verify it again to use it next time.',
    remove: async ({ cardToken = '', cardFingerprint = '' }) =>
      serviceOutcome(await deleteCard({ cardToken, cardFingerprint })).refusal,
    removedMessage: 'Removed card details successfully!',
  },
  WALLET: {
    title: 'Manage Wallets',
    logo: 'paytm',
    // The method is listed for everybody.
    isSaved: ({ paymentMethod }, wallet) => paymentMethod === 'PAYTM' && Boolean(wallet?.linked),
    nameOf: ({ displayName }) => displayName,
    removeText: 'Unlink Account',
    question: 'Are you sure you want to unlink your wallet. You will have to verify it again to use it.',
    remove: async (_row, walletId = '') => serviceOutcome(await delinkPaytm({ walletId })).refusal,
    removedMessage: 'Paytm wallet unlinked successfully!',
  },
};
