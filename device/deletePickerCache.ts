import { Directory, Paths } from 'expo-file-system';

/** The folders in which Expo's libraries keep chosen pictures and documents, and scaled-down copies. */
const FOLDERS = ['ImagePicker', 'DocumentPicker', 'ImageManipulator'];

/** Deletes all files that players took or chose in the app, even if the phone closed the app before it got them. */
export function deletePickerCache() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}
