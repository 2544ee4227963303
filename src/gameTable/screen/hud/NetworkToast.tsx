/** Weak, lost and restored connections. */
export function NetworkToast() {
  return null;
}
