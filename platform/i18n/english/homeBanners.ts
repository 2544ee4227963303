export const homeBanners = {
  allOffers: 'All Offers',
};
