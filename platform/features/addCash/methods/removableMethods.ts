import { deleteCard, delinkPaytm, serviceOutcome } from '../calls';
import type { MethodImage, SavedWallet } from '../records';
import type { MethodRow } from '../setup/getAvailablePaymentMethods';
import type { ManagedSection } from './components/MethodSections';
import { cardTitle } from './methodRows';

interface RemovableMethod {
  sheetTitle: string;
  logo: MethodImage;
  isSaved: (row: MethodRow, wallet?: SavedWallet) => boolean;
  getName: (row: MethodRow) => string | undefined;
  /** The label of the remove button. Without one it shows a bin icon. */
  removeText?: string;
  question: string;
  /** Returns why removing failed, or "". */
  remove: (row: MethodRow, walletId?: string) => Promise<string>;
  removedMessage: string;
}

/** The kinds of saved methods that the player can remove in `ManagePaymentMethodsModal`. */
export const REMOVABLE_METHODS: Record<ManagedSection, RemovableMethod> = {
  CARD: {
    sheetTitle: 'Manage Cards',
    logo: 'card',
    isSaved: ({ isSaved }) => Boolean(isSaved),
    getName: cardTitle,
    question:
      'Are you sure you want to delete this payment method? You will have to verify it again to use it next time.',
    remove: async ({ cardToken = '', cardFingerprint = '' }) =>
      serviceOutcome(await deleteCard({ cardToken, cardFingerprint })).refusal,
    removedMessage: 'Removed card details successfully!',
  },
  WALLET: {
    sheetTitle: 'Manage Wallets',
    logo: 'paytm',
    // Paytm is listed for every player, whether their wallet is linked or not.
    isSaved: ({ paymentMethod }, wallet) => paymentMethod === 'PAYTM' && Boolean(wallet?.linked),
    getName: ({ displayName }) => displayName,
    removeText: 'Unlink Account',
    question: 'Are you sure you want to unlink your wallet. You will have to verify it again to use it.',
    remove: async (_row, walletId = '') => serviceOutcome(await delinkPaytm({ walletId })).refusal,
    removedMessage: 'Paytm wallet unlinked successfully!',
  },
};
