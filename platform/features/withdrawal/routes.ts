declare global {
  namespace ReactNavigation {
    interface RootParamList {
      WithdrawCash:
        | {
            /** The opener's query, such as "?amount=500" for the amount to prefill. */
            s_p?: string;
            /** An account was added, so everything has to be loaded again. */
            refresh?: boolean;
            refreshTime?: number;
          }
        | undefined;
      /** Used only for analytics. */
      BankVerification:
        | { isKycMandatory?: boolean; routeName?: string; totalVerifiedBankAccounts?: number }
        | undefined;
      UpiVerification: { isKycMandatory?: boolean; routeName?: string } | undefined;
    }
  }
}

export type {};
