import type { OrderDetails } from './records';

/** The parameters for opening add cash. */
export interface AddCashEntry {
  /** Where the player comes from, as named in analytics. */
  src?: string;
  from_screen?: string;
  /** The amount to prefill. */
  amount?: number | string;
  /** What the player is short of. Add cash suggests this amount. */
  delta_amount?: number;
  /**
   * Continues with what the player wanted to pay for. If passed with `delta_amount`, add cash closes automatically
   * after the charge and calls this, unless the player has stopped waiting.
   */
  successCallback?: () => void;
  setShowNewAddressFlowPopUp?: (isShown: boolean) => void;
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
