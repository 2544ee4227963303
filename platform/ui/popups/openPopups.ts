// Counts the open popup windows, so that other code can wait until none is left.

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

/**
 * Runs the action as soon as no popup is open, for example to focus a field: a closing popup would take the focus away
 * again. Returns a function to cancel.
 */
export function afterPopups(action: () => void): () => void {
  if (openCount === 0) action();
  else waitingActions.add(action);
  return () => void waitingActions.delete(action);
}
