let openCount = 0;
const waitingActions = new Set<() => void>();

/** Counts a popup window as open until the returned function is called. */
export function addPopup() {
  openCount += 1;
  return () => {
    openCount -= 1;
    // Wait for the closing window to return the focus to the field that had it.
    setTimeout(() => {
      if (openCount > 0) return;
      for (const action of waitingActions) action();
      waitingActions.clear();
    });
  };
}

export const isPopupOpen = () => openCount > 0;

/** Runs the action once no popup is open: a closing one would take the focus back. Returns a cancel function. */
export function afterPopups(action: () => void): () => void {
  if (openCount === 0) action();
  else waitingActions.add(action);
  return () => void waitingActions.delete(action);
}
