export const influencerProfileForm = {
  entityTitle: 'Entity Name',
  name: 'Your Name*',
  entityPlaceholder: 'Enter Entity Name',
  namePlaceholder: 'Enter Display Name',
  emailTitle: 'Email ID*',
  emailPlaceholder: 'name@example.com',
  referTitle: 'Create Your Referral Code*',
  referPlaceholder: 'Create Your Referral Code',
  referSubtitle:
    'Max 15 alphanumeric characters allowed. Share this code with your followers & earn every-time as they play paid contests',
  nameError: 'Enter your full name',
  specialError: 'No special characters allowed',
  emailError: 'Enter a valid email id',
  referError: 'Enter a valid Referral Code',
};
