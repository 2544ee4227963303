import { supportedCpuArchitectures } from 'expo-device';
import { File, Paths } from 'expo-file-system';
import { getInfoAsync } from 'expo-file-system/legacy';
import { NativeModules } from 'react-native';
import type { Packages } from './packages.types';
import { safePath } from './safePath';
import { wholePercents } from './wholePercents';

const MEGABYTE = 1_048_576;
const fileAt = (path: string) => new File(Paths.document, safePath(path));

export const packages: Packages = {
  async download({ url, path, onProgress, signal }) {
    const part = fileAt(`${path}.part`);
    part.create({ intermediates: true, overwrite: true });
    const tell = wholePercents(onProgress);
    try {
      await File.downloadFileAsync(url, part, {
        idempotent: true,
        signal,
        onProgress: ({ bytesWritten, totalBytes }) => tell(bytesWritten, totalBytes),
      });
      const file = fileAt(path);
      if (file.exists) file.delete();
      await part.move(file);
    } catch (error) {
      if (part.exists) part.delete();
      throw error;
    }
  },
  async digestOf(path) {
    // `File.info` would count it on the app's own thread, and a match would stand still meanwhile.
    const info = await getInfoAsync(fileAt(path).uri, { md5: true });
    if (!info.exists || !info.md5) throw new Error(`No such file: ${path}`);
    return info.md5.toLowerCase();
  },
  freeMegabytes: async () => Paths.availableDiskSpace / MEGABYTE,
  async install(path, fileName) {
    const installer = NativeModules.ApkUpdateRNModule;
    if (!installer) throw new Error('This build cannot install packages');
    await installer.installApk(fileAt(path).uri.replace(/^file:\/\//, ''), fileName);
  },
  async processorType() {
    const host = NativeModules.DeviceInfoModule;
    if (host) return new Promise((resolve) => host.getBuildType(resolve));
    return supportedCpuArchitectures?.[0] ?? '';
  },
};
