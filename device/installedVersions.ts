// Updates and other editions can be tested in a browser, which only simulates their installation: it stores the version
// of each "installed" app, by package id.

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
