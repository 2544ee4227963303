/** What a browser that plays a phone has "installed": versions by package id. */
const KEY = 'phone:packages';

export function installedVersions(): Record<string, string> {
  try {
    return JSON.parse(localStorage.getItem(KEY) ?? '{}');
  } catch {
    return {};
  }
}

export const rememberInstalled = (packageId: string, version: string) =>
  localStorage.setItem(KEY, JSON.stringify({ ...installedVersions(), [packageId]: version }));
