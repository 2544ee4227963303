declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Login: undefined;
      OTPVerification: {
        mobile: string;
        /** The phone has offered the number. */
        phoneAutoRead: boolean;
        /** The user wants to enter a referral code. */
        haveReferral: boolean;
        /** The code of an invitation link counts. */
        referralAutoApplied: boolean;
      };
      ReferralCode: { fromTruecaller?: boolean; referralAutoApplied?: boolean } | undefined;
    }
  }
}

export {};
