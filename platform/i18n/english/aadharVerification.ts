export const aadharVerification = {
  title: '',
  gov: '',
  aadhartitle: '',
  aadharNo: 'XXXX XXXX %s',
  state: '',
  dob: '',
  name: '',
  voterNo: '',
  idCard: '',
  eci: '',
};
