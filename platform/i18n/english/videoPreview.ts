export const videoPreview = {
  moreTags: '',
};
