export interface EarnCashParams {
  /** False if the screen already has a header above it. */
  headerShown?: boolean;
  /** Opens the games. */
  onPressPlayGame?: () => void;
  /** Called whenever the screen is entered. */
  onLanding?: (() => void) | false;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      EarnCash: EarnCashParams | undefined;
      InAppInfoScreen: {
        /** The URL of the web page. */
        browserUrl: string;
        buttonText: string;
        /** A link into the app. */
        buttonDeeplink: string;
        headerText?: string;
      };
      /** A query string with the initial code, such as "?promoCode=ZAVE50". */
      RedeemBonus: { promoCode?: string } | undefined;
    }
  }
}
