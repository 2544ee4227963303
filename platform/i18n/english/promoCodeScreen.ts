export const promoCodeScreen = {
  availableCoupons: '',
  hideText: '',
  showText: '',
  improveWinning: '',
  applied: '',
  youSaved: '',
  thisPromoCode: '',
  whoho: '',
  noOfferCurrent: '',
};
