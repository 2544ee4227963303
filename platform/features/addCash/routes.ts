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
   * Starts the game for which the player lacked money. Called after the charge, when add cash closes, unless the
   * payment took so long that the player no longer expects a game. Ignored without `delta_amount`.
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
