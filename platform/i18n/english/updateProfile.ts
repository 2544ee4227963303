export const updateProfile = {
  minCharRestriction: '',
  maxCharRestriction: '',
  allowedCharRestriction: '',
};
