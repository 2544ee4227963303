export const KYCNew = {
  uploadFailed: 'Image upload failed, try again.',
  uploadGallery: 'Upload from Gallery',
  uploadDoc: 'Choose from Files',
  takePhoto: 'Take Photo',
};
