declare global {
  namespace ReactNavigation {
    interface RootParamList {
      TdsCertificate: undefined;
      /** `data`: the entry that was opened. */
      TdsTransactionDetails: { data?: { tId?: string; dsc?: string; amt?: number }; parentRoute?: string } | undefined;
      TdsCertificateReports: undefined;
      /** `source`: where it was opened, for analytics. */
      TdsBreakdown: { source?: string } | undefined;
    }
  }
}

export {};
