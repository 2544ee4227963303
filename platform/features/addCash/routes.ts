import type { OrderDetails } from './records';

/** The parameters for opening add cash. */
export interface AddCashEntry {
  /** Where the player comes from, as named in analytics. So is `from_screen`. */
  src?: string;
  from_screen?: string;
  /** The amount to prefill. */
  amount?: number | string;
  /** How much the player lacks for a game, in rupees. Add cash suggests this amount. */
  delta_amount?: number;
  /**
   * Continues with what the player wanted to pay for. If passed with `delta_amount`, add cash closes automatically
   * after the charge and calls this, unless the player has stopped waiting.
   */
  successCallback?: () => void;
  /** Currently unused. */
  setShowNewAddressFlowPopUp?: (isShown: boolean) => void;
  /** Only for analytics, like the next one. */
  seasonPass?: boolean;
  hasRecommendedH2H?: boolean;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      AddCash: AddCashEntry | undefined;
      AddCashSuccess: { orderDetails?: OrderDetails } | undefined;
    }
  }
}
