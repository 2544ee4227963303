import type { PaymentConfig } from '@/platform/core/remoteConfig/configRecords';
import type {
  CardCheck,
  OfferPack,
  PackOfferRange,
  PaymentChoice,
  PaymentFlow,
  SavedCard,
  SavedMethodRef,
  SavedWallet,
} from './records';
import type { AddCashEntry } from './routes';

/**
 * Add cash has two steps, the amount and the payment method. Only one is shown at a time, and `useAddCashScreen` owns
 * their shared state. The payment itself runs outside of all screens.
 */

interface StepProps {
  flow: PaymentFlow;
  /** "FTU": the player has never added cash. */
  userType: 'FTU' | 'RU';
  /** What the current offer adds to deposits, by amount. */
  packOfferCashConfig: PackOfferRange[];
  /** The method that the pay button uses now. */
  lastPaymentData?: PaymentChoice;
  /** The player has to do KYC before paying this amount. */
  kycRequired: boolean;
  /** The player has typed an amount or raised it with "+", though they may have chosen a pack afterwards. */
  amountEdited: boolean;
  /** A payment is starting or ending: pay buttons show a spinner and ignore presses. */
  isPaymentStarted: boolean;
}

/** The kind of a pack in analytics. */
export type PackType = 'for you' | 'best value' | 'others';

/** The pack for an amount, and others to choose from. `packs` is undefined if they could not be loaded. */
export interface LoadedPacks {
  amount: string;
  packs?: OfferPack[];
}

export interface AmountStepProps extends StepProps {
  /** The parameters with which add cash was opened. */
  entry: AddCashEntry;
  /** The configuration is loading. The player can already type an amount. */
  isLoading: boolean;
  /** The configuration could not be loaded; `onRetry` tries again. */
  errorMsg: boolean;
  onRetry: () => void;

  /** As typed, or "". */
  amount: string;
  minAmount: number;
  maxAmount: number;
  isAmountValid: boolean;
  /** Contains one "%s" for the minimum. */
  minAmountErrorMsg: string;
  /** Ignores text that is not an amount. */
  onChangeAmount: (text: string) => void;
  /** Called when a pack is chosen. Its position in the row decides its name in analytics. */
  onSelectCard: (amount: string, position: number) => void;
  /** The amount was suggested by the app or comes from a pack. The player has not typed it. */
  isAmountProposed: boolean;
  /** The player is in the A/B test that shows no packs to choose from. */
  hasSinglePack: boolean;

  /** The pack for exactly this amount. Nothing can be paid without it. */
  currentBreakdownDetails?: OfferPack;
  setCurrentBreakdownDetails: (pack: OfferPack | undefined) => void;

  /** Kept while the player looks at the methods, so that the same packs are shown afterwards. */
  loadedPacks?: LoadedPacks;
  setLoadedPacks: (packs: LoadedPacks | undefined) => void;

  /** The text and id of the offer in force. */
  mainOffer?: string;
  offerId?: string;
  /** Deposits are blocked. With `showKyc`, the player can lift the block by doing KYC. */
  blocked: boolean;
  showKyc: boolean;
  paymentConfig?: PaymentConfig;
  savedWallets: SavedWallet[];

  /** Called by the pay button: pays with the known method, or opens the methods. Runs all checks. */
  onPay: () => void;
  /** Opens the methods, even if one is already known. */
  onContinue: () => void;
  /** If the keyboard is open, only closes that. */
  onPressBack: (isKeyboardVisible?: boolean) => void;
}

/** A method that the player has chosen on the method step, the "express checkout" (`exp…`). */
export interface MethodPick extends SavedMethodRef {
  /** A new card that the card check has accepted. It is never stored. */
  expActualData?: {
    data: CardCheck;
    cardNumber: string;
    /** "07/29" */
    expiry: string;
    cvv: string;
    isSaveCardCheckboxSelected: boolean;
    tokenizeSupport?: boolean;
  };
  /** The CVV of a saved card. */
  currentCvv?: string;
  /** The token of the linked Paytm wallet. */
  expPaytmToken?: string;
  /** The Paytm wallet has too little money and has to be topped up. */
  expPaytmLowBal?: boolean;
  /** The wallet to be topped up is one of the saved methods. */
  isPaytmSaved?: boolean;
}

export interface MethodStepProps extends StepProps {
  amount: string;
  paymentConfig: PaymentConfig;
  installedUPIPackages: string[];
  savedMethods: SavedMethodRef[];
  savedCards: SavedCard[];
  savedWallets: SavedWallet[];
  breakdown: Partial<OfferPack>;
  showBonusForTokenizedCards: boolean;
  couponCode?: string;
  /** The fingerprint of the saved card to pay with. Only its CVV is missing. */
  cardAwaitingCvv?: string;
  /** The payment SDK has taken over the payment, so the details typed for it are no longer needed. */
  hasSdkTakenOver: boolean;

  /** Runs all checks and pays with the method. Errors are shown at the top of the screen. */
  onChangeExpressCheckout: (pick: MethodPick) => void;
  /** Called after a saved method has changed. */
  onRefresh: () => void;
  /** Called after a wallet was linked. Resolves to whether its data was reloaded and confirms the link. */
  onRefreshWallet: (walletId?: string) => Promise<boolean>;
  /** `wasPreferred`: the amount step would have used this wallet. */
  onUnlinkPaytmSuccess: (wasPreferred: boolean) => void;
  onPressBack: () => void;
}
