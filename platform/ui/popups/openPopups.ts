let open = 0;
const waiting = new Set<() => void>();

/** Registers an open popup window until the returned function is called. */
export function addPopup() {
  open += 1;
  return () => {
    open -= 1;
    // The closing window first returns the focus to where it was.
    setTimeout(() => {
      if (open > 0) return;
      for (const action of waiting) action();
      waiting.clear();
    });
  };
}

export const isPopupOpen = () => open > 0;

/** Runs the action once no popup is open: a closing one would take the focus back. Returns a cancel function. */
export function afterPopups(action: () => void): () => void {
  if (open === 0) action();
  else waiting.add(action);
  return () => void waiting.delete(action);
}
