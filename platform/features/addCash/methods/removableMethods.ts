import { deleteCard, delinkPaytm, serviceOutcome } from '../calls';
import type { MethodImage, SavedWallet } from '../records';
import type { MethodRow } from '../setup/getAvailablePaymentMethods';
import type { ManagedSection } from './components/MethodSections';
import { cardTitle } from './methodRows';

interface RemovableMethod {
  title: string;
  logo: MethodImage;
  isSaved: (row: MethodRow, wallet?: SavedWallet) => boolean;
  nameOf: (row: MethodRow) => string | undefined;
  /** The label of the remove button. Without one it shows a bin icon. */
  removeText?: string;
  question: string;
  /** Returns why removing failed, or "". */
  remove: (row: MethodRow, walletId?: string) => Promise<string>;
  removedMessage: string;
}

/** Saved methods that the player can remove. */
export const REMOVABLE_METHODS: Record<ManagedSection, RemovableMethod> = {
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
    // This method is listed for every player, whether linked or not.
    isSaved: ({ paymentMethod }, wallet) => paymentMethod === 'PAYTM' && Boolean(wallet?.linked),
    nameOf: ({ displayName }) => displayName,
    removeText: 'Unlink Account',
    question: 'Are you sure you want to unlink your wallet. You will have to verify it again to use it.',
    remove: async (_row, walletId = '') => serviceOutcome(await delinkPaytm({ walletId })).refusal,
    removedMessage: 'Paytm wallet unlinked successfully!',
  },
};
