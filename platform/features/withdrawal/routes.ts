declare global {
  namespace ReactNavigation {
    interface RootParamList {
      WithdrawCash:
        | {
            /** From a link: presets the amount. */
            amount?: string;
            /** From a mission: "?amount=500" presets the amount. */
            s_p?: string;
            /** Always set together with `refreshTime`, which alone has an effect. */
            refresh?: boolean;
            /** Set when an account was added: each new time makes the screen reload everything. */
            refreshTime?: number;
          }
        | undefined;
      /** The parameters are used only for analytics. */
      BankVerification:
        | { isKycMandatory?: boolean; routeName?: string; totalVerifiedBankAccounts?: number }
        | undefined;
      /** The screen ignores these parameters. */
      UpiVerification: { isKycMandatory?: boolean; routeName?: string } | undefined;
    }
  }
}

export type {};
