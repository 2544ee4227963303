// Written by npm run art.
export const referralAnimations = {
  whatsapp_shake: require('./referralAnimations/whatsapp_shake.json'),
};
