import type { OrderDetails } from './records';

/** How add cash is opened. */
export interface AddCashEntry {
  /** Where the player comes from, as the reports name it. */
  src?: string;
  from_screen?: string;
  /** Stands in the field at first. */
  amount?: number | string;
  /** What the player lacks: add cash then asks for just that, and goes back by itself once it is paid. */
  delta_amount?: number;
  /** Goes on with what the player wanted to pay for. Runs after a charge, when add cash has closed. */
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
