declare global {
  namespace ReactNavigation {
    interface RootParamList {
      TdsCertificate: undefined;
      /** `data`: the line that was opened. */
      TdsTransactionDetails: { data?: { tId?: string; dsc?: string; amt?: number }; parentRoute?: string } | undefined;
      TdsCertificateReports: undefined;
      /** `source`: where it was opened, for the reports. */
      TdsBreakdown: { source?: string } | undefined;
    }
  }
}

export {};
