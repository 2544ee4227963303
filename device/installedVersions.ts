/** Packages "installed" in a browser that simulates a phone: versions by package id. */
const KEY = 'phone:packages';

export function installedVersions(): Record<string, string> {
  try {
    return JSON.parse(localStorage.getItem(KEY) ?? '{}');
  } catch {
    return {};
  }
}

export const saveInstalledVersion = (packageId: string, version: string) =>
  localStorage.setItem(KEY, JSON.stringify({ ...installedVersions(), [packageId]: version }));
