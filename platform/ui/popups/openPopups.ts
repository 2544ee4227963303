import { closeExitAlert } from '@/platform/core/utils/exitAlert';

/** What each open popup does on the back key. The newest is last. */
let openPopups: (() => void)[] = [];
const waitingActions = new Set<() => void>();

/** Counts a popup window as open until the returned function is called. `onLeave` is what the back key does. */
export function addPopup(onLeave: () => void) {
  openPopups.push(onLeave);
  return () => {
    openPopups = openPopups.filter((other) => other !== onLeave);
    // Wait for the closing window to return the focus to the field that had it.
    setTimeout(() => {
      if (isPopupOpen()) return;
      for (const action of waitingActions) action();
      waitingActions.clear();
    });
  };
}

export const isPopupOpen = () => openPopups.length > 0;

/** Closes all popups, like the back key, because another screen opens. Those that must be answered stay open. */
export function leavePopups() {
  for (const leave of [...openPopups].reverse()) leave();
  // A popup for a required update reacts to the back key with this question.
  closeExitAlert();
}

/** Runs the action once no popup is open: a closing one would take the focus back. Returns a cancel function. */
export function afterPopups(action: () => void): () => void {
  if (!isPopupOpen()) action();
  else waitingActions.add(action);
  return () => void waitingActions.delete(action);
}
