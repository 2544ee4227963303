export const KYCNew = {
  uploadFailed: '',
  uploadGallery: '',
  uploadDoc: '',
  takePhoto: '',
};
