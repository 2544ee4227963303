declare global {
  namespace ReactNavigation {
    interface RootParamList {
      WithdrawCash:
        | {
            /** The query of the link that opened the screen. "?amount=500" presets the amount. */
            s_p?: string;
            refresh?: boolean;
            /** Set when an account was added: each new time makes the screen reload everything. */
            refreshTime?: number;
          }
        | undefined;
      /** The parameters of these two screens are used only for analytics. */
      BankVerification:
        | { isKycMandatory?: boolean; routeName?: string; totalVerifiedBankAccounts?: number }
        | undefined;
      UpiVerification: { isKycMandatory?: boolean; routeName?: string } | undefined;
    }
  }
}

export type {};
