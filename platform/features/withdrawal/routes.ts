declare global {
  namespace ReactNavigation {
    interface RootParamList {
      WithdrawCash:
        | {
            /** "?amount=500": what stands in the field at first. */
            s_p?: string;
            /** An account has been added since: everything is loaded again. */
            refresh?: boolean;
            refreshTime?: number;
          }
        | undefined;
      /** For the reports alone. */
      BankVerification:
        | { isKycMandatory?: boolean; routeName?: string; totalVerifiedBankAccounts?: number }
        | undefined;
      UpiVerification: { isKycMandatory?: boolean; routeName?: string } | undefined;
    }
  }
}

export type {};
