export const aadharVerification = {
  title: 'Confirm Aadhar details',
  gov: 'GOVERNMENT OF INDIA',
  aadhartitle: 'Aadhar No.',
  aadharNo: 'XXXX XXXX %s',
  state: 'State',
  dob: 'Date of Birth',
  name: 'Name',
  voterNo: 'Voter No.',
  idCard: 'Identity Card',
  eci: 'Election Commission of India',
};
