/** The record "tds_config": texts about the tax on winnings. It is complete, as it replaces the app's built-in one. */
export const tdsConfig = (origin: string) => ({
  showTdsCertificates: true,
  taxBreakdown: {
    withdrawRunningTotal: {
      title: 'Total withdrawals this year',
      description: 'Including current withdrawal amount',
    },
    addCashRunningTotal: {
      title: 'Deposits credited this year',
      description: 'Including year starting balance of ₹%s',
    },
    netWinnings: { title: 'Net winnings', description: 'From 1 Apr, %s to 31 Mar, %s' },
    tdsNetWinnings: { title: '30% TDS applicable on net winnings' },
    tdsDeducted: { title: 'TDS already deducted this year', description: '(FY %s)' },
    withdrawAmount: { title: 'Current withdrawal amount' },
    tdsApplicable: { title: 'Current TDS Applicable', descriptionWithdrawAmount: '', descriptionPendingAmount: '' },
    disclaimer: 'TDS Applicable will be based on the amount you withdraw.',
  },
  transactionSummary: {
    withdrawAmount: { title: 'Selected withdrawal amount' },
    tdsApplicable: { title: 'Current TDS Applicable' },
    amountToCredit: { title: 'Amount to be credited to bank account' },
    refundAmount: { title: 'Requested refund amount' },
  },
  certificate: {
    refundPrompt: {
      heading: 'Extra Tax deducted?',
      description: 'TDS Certificate will be available every quarter for claiming tax refund.',
    },
  },
  /** 1 April 2023, 00:00 in India. */
  tdsPolicyChangeDate: 1_680_287_400_000,
  tdsRefund: 'TDS deducted has been refunded to your wallet.',
  taxFreeAmount: {
    promptText: 'No TDS on withdrawals up to ₹%s',
    noTdsPopupHeading: 'What does no TDS mean?',
    noTdsPopupDescription:
      'No TDS will be deducted if you withdraw up to this amount. This amount is calculated based on the cumulative cash deposited by you.',
  },
  tdsPolicyBox: {
    msg: 'New TDS policy changes will be applicable on withdrawals from 1 April 2023.',
    imgURI: `${origin}/files/settings/tdsPolicy.webp`,
  },
});
