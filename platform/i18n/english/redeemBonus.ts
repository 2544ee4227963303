export const redeemBonus = {
  enterCode: '',
  placeholder: '',
  buttonLabel: '',
  invalideCode: '',
  redeemSuccessTitle: '',
  redeemSuccessMsg: '₹%s Added to your %s wallet',
  redeemType0: '',
  redeemType1: '',
  redeemType2: '',
  bottomMessage: '',
};
