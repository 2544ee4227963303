export interface EarnCashParams {
  /** False where another header stands above the screen already. */
  headerShown?: boolean;
  /** Leads to the games. */
  onPressPlayGame?: () => void;
  /** Each time the screen is entered. */
  onLanding?: (() => void) | false;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      EarnCash: EarnCashParams | undefined;
      InAppInfoScreen: {
        /** The web page. */
        browserUrl: string;
        buttonText: string;
        /** A link of the app's own. */
        buttonDeeplink: string;
        headerText?: string;
      };
      /** "?promoCode=ZAVE50": what stands in the field at first. */
      RedeemBonus: { promoCode?: string } | undefined;
    }
  }
}
