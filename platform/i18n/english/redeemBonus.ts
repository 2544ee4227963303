export const redeemBonus = {
  enterCode: 'Enter Bonus Code',
  placeholder: 'Bonus Code',
  buttonLabel: 'REDEEM',
  invalideCode: 'Invalid Code',
  redeemSuccessTitle: 'Congratulations!',
  redeemSuccessMsg: '₹%s Added to your %s wallet',
  redeemType0: 'Instant Cash / Bonus',
  redeemType1: 'Instant Cash',
  redeemType2: 'Bonus',
  bottomMessage:
    "Bonus is non-withdrawable & can't be converted into cash. Bonus applicability is mentioned against each contest",
};
