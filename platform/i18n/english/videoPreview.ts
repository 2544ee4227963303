export const videoPreview = {
  moreTags: 'more',
};
