/**
 * Returns a random UUID. `expo-crypto` would add all its ciphers to the app's first load, and `crypto.randomUUID` is
 * missing on pages without https, such as one from another machine in the same Wi-Fi.
 */
export function newId(): string {
  const digits = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0'));
  // The "4" marks a random UUID, and the "a" the standard's variant.
  return digits.join('').replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, '$1-$2-4$3-a$4-$5');
}
