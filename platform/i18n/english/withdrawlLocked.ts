export const withdrawlLocked = {
  heading: '',
  subHeading1: '',
  subHeading2: '',
  getCashApk: '',
  now: '',
};
