declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Login: undefined;
      OTPVerification: {
        mobile: string;
        /** The device suggested the number. */
        phoneAutoRead: boolean;
        /** The user wants to enter a referral code. */
        haveReferral: boolean;
        /** The code of an invitation link has been applied. */
        referralAutoApplied: boolean;
      };
      /** `fromTruecaller`: the user signed in with one tap, not with a code. */
      ReferralCode: { fromTruecaller?: boolean; referralAutoApplied?: boolean } | undefined;
    }
  }
}

export {};
