import { getDocumentAsync } from 'expo-document-picker';
import { launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from 'expo-image-picker';

export interface PickedFile {
  uri: string;
  name: string;
  mimeType: string;
  sizeBytes: number;
}
export type Picked = { state: 'picked'; file: PickedFile } | { state: 'cancelled' } | { state: 'refused' };

export async function pickImage(source: 'camera' | 'library'): Promise<Picked> {
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) return { state: 'refused' };
  const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: 'images', quality: 1 });
  const image = assets?.[0];
  if (!image) return { state: 'cancelled' };
  const { uri, fileName, mimeType, fileSize } = image;
  return {
    state: 'picked',
    file: { uri, name: fileName ?? 'photo.jpg', mimeType: mimeType ?? 'image/jpeg', sizeBytes: fileSize ?? 0 },
  };
}

export async function pickDocument(mimeTypes: string[]): Promise<Picked> {
  const { assets } = await getDocumentAsync({ type: mimeTypes, copyToCacheDirectory: true });
  const document = assets?.[0];
  if (!document) return { state: 'cancelled' };
  const { uri, name, mimeType, size } = document;
  return { state: 'picked', file: { uri, name, mimeType: mimeType ?? '', sizeBytes: size ?? 0 } };
}
