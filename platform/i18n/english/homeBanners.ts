export const homeBanners = {
  allOffers: '',
};
