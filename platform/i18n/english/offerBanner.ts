export const offerBanner = {
  offerText: 'Offers for you',
  noOfferText: 'No offers available right now',
};
