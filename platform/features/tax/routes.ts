declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** The list of deducted tax. */
      TdsCertificate: undefined;
      /** One deduction. `data`: its id, description and amount. `parentRoute`: where it was opened, for analytics. */
      TdsTransactionDetails: { data?: { tId?: string; dsc?: string; amt?: number }; parentRoute?: string } | undefined;
      /** The certificates to download. */
      TdsCertificateReports: undefined;
      /** The tax on the balance at the end of the year. `source`: where the player comes from, for analytics. */
      TdsBreakdown: { source?: string } | undefined;
    }
  }
}

export {};
