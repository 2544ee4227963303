export const userBlocking = {
  internalInfo: 'Cash game and other benefits are not allowed for internal users, for queries, please reach out to',
  referralInfo: 'Refer & Earn section is not accessible to vellion influencers, for queries, please reach out to',
  okButton: 'Okay',
};
