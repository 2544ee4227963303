export const offerBanner = {
  offerText: '',
  noOfferText: '',
};
