export const updateProfile = {
  minCharRestriction: 'Please choose a display name that has at least 3 characters. ',
  maxCharRestriction: 'Your display name cannot exceed 10 characters. ',
  allowedCharRestriction: "You can use only 'A-Z', 'a-z', '0-9','-','_' and '.' ",
};
