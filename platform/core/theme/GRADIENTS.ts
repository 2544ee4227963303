/** Colours from start to end. */
export const GRADIENTS = {
  loginScreenBg: ['#170C29', '#311055'],
  walletCard: ['rgba(55, 36, 84, 0.6)', 'rgba(36, 20, 60, 0.6)'],
  addCashBtn: ['#FFECA8', '#EDD16D'],
  addCashOfferInfo: ['rgba(55, 36, 84, 0.6)', 'rgba(36, 20, 60, 0.6)'],
  addCashBanner: ['#174882', '#5781C5'],
  button: ['rgba(1, 201, 129, 0.6)', 'rgba(0, 156, 77, 0.6)'],
  btnWithLoader: ['#45A55A', '#2F7E2D'],
  walletTotalBalanceGst: ['rgba(81, 28, 139, 1)', 'rgba(46, 14, 80, 1)'],
  withdrawalOption: ['rgba(55, 36, 84, 0.60)', 'rgba(36, 20, 60, 0.60)'],
  noTdsWithdrawalOption: ['#511C8B', '#2D0E50'],
  invoiceDownloadCta: ['rgba(55, 36, 84, 0.6)', 'rgba(36, 20, 60, 0.6)'],
  errorGradient: ['#FF4C4C55', '#FF4C4C11'],
  gstInfoBox: ['#511C8B88', '#2D0E50ee'],
  withdrawOfferCard: ['#511C8B', '#2D0E50'],
  withdrawOfferCardShimmer: ['#511C8B99', '#2D0E5099'],
  paymentSuccess: ['#27901f', '#29562e'],
} as const;
