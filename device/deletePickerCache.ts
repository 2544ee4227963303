import { Directory, Paths } from 'expo-file-system';

/** Deletes all pictures that players took or chose in the app, even if the phone closed the app before it got them. */
export function deletePickerCache() {
  // The name is set by expo-image-picker.
  const folder = new Directory(Paths.cache, 'ImagePicker');
  if (folder.exists) folder.delete();
}
