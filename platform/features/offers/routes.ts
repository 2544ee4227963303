export interface EarnCashParams {
  /** False if the screen already has a header above it. */
  headerShown?: boolean;
  /** Opens the lobby. Called by the button to play, which is shown if there are no missions. */
  onPressPlayGame?: () => void;
  /** Called whenever the screen is entered, unless it is false. */
  onLanding?: (() => void) | false;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      EarnCash: EarnCashParams | undefined;
      /** A web page about an offer, with a button below it. */
      InAppInfoScreen: {
        /** The URL of the web page. */
        browserUrl: string;
        buttonText: string;
        /** The link into the app that the button opens. */
        buttonDeeplink: string;
        headerText?: string;
      };
      /** `promoCode`: not only the code, but a query string that contains it, such as "?promoCode=ZAVE50". */
      RedeemBonus: { promoCode?: string } | undefined;
    }
  }
}
