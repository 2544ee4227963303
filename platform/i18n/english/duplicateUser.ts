export const duplicateUser = {
  missions: '',
  myEarning: '',
  refer: '',
  redeemBonus: '',
  leaderBoard: '',
  addCash: '',
};
