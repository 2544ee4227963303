import { shallowEqual } from 'react-redux';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { atLogout } from '../session/atLogout';
import { platformState } from '../store/platformState';
import type { OpenDialog } from './DialogPlace';
import { type DialogState, updateDialogState } from './dialogActions';
import { mayInterrupt, onInterruptible } from './mayInterrupt';

interface Notice {
  dialog: DialogState;
  /** Whether the notice may open on the current screen. Until then it waits. */
  isPlace: () => boolean;
}

const waiting: Notice[] = [];
/** What a notice would cover, such as a question about the player's location or a popup. */
const openPrompts = new Set<string>();
atLogout(() => waiting.splice(0));

/** Opens the dialog as soon as no other is open, and never replaces one. Duplicates are ignored. */
export function openNotice(dialog: DialogState, isPlace = () => true) {
  const isSame = ({ type, data }: OpenDialog) => type === dialog.type && shallowEqual(data, dialog.data);
  if (![platformState().dialog, ...waiting.map((notice) => notice.dialog)].some(isSame))
    waiting.push({ dialog, isPlace });
  openNextNotice();
}

/** Holds notices back while something open must be answered. To prevent reloads as well, use `blockInterruptions`. */
export function holdNotices(during: string, isOn: boolean) {
  if (isOn) openPrompts.add(during);
  else openPrompts.delete(during);
  openNextNotice();
}

/** Whether a notice can open without covering or interrupting anything. */
export const canShowNotice = () => mayInterrupt() && openPrompts.size === 0 && platformState().dialog.type === 'NONE';

export function openNextNotice() {
  if (waiting.length === 0 || !canShowNotice()) return;
  const next = waiting.find(({ isPlace }) => isPlace());
  if (!next) return;
  waiting.splice(waiting.indexOf(next), 1);
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState(next.dialog));
}
onInterruptible(openNextNotice);
