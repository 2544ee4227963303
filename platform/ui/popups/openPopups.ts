let open = 0;
const waiting = new Set<() => void>();

/** A popup's window is there until the returned function is called. */
export function addPopup() {
  open += 1;
  return () => {
    open -= 1;
    // The window gives the focus back to where it was, and only then is done.
    setTimeout(() => {
      if (open > 0) return;
      for (const action of waiting) action();
      waiting.clear();
    });
  };
}

export const isPopupOpen = () => open > 0;

/** For a field that wants the focus: a popup that still slides away would take it back. Answers with what calls it off. */
export function afterPopups(action: () => void): () => void {
  if (open === 0) action();
  else waiting.add(action);
  return () => void waiting.delete(action);
}
