export const paymentProofPopup = {
  paymentProofInfo:
    'Our support team will call you shortly and help you with the next steps needed to unlock all %s features. Feel free to email us at %s for any assistance ',
  heading: 'Almost there',
  okay: 'Okay',
};
