export const promoCodeScreen = {
  availableCoupons: 'Available promo codes',
  hideText: 'Hide Details',
  showText: 'Show Details',
  improveWinning: 'Improve your winnings with these offers',
  applied: 'Applied',
  youSaved: 'You saved',
  thisPromoCode: 'with this promo code',
  whoho: 'Whooho!',
  noOfferCurrent: 'No offers available to you currently',
};
