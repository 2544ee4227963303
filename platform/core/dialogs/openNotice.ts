import { shallowEqual } from 'react-redux';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { atLogout } from '../session/atLogout';
import { platformState } from '../store/platformState';
import type { OpenDialog } from './DialogGroup';
import { type DialogState, updateDialogState } from './dialogActions';
import { type Activity, mayInterrupt, onInterruptible } from './mayInterrupt';
import type { PlatformModalType } from './PlatformModalType';

/** A dialog that the app opens without a tap, such as the offer of an update. It waits for its turn. */
interface Notice {
  dialog: DialogState;
  /** Whether the notice may open on the current screen. */
  mayOpenHere: () => boolean;
}

const waiting: Notice[] = [];
/** What is open outside the store's dialogs and would be covered by a notice, such as a popup. */
const openPrompts = new Set<string>();
atLogout(() => waiting.splice(0));

/** Opens the dialog now, or as soon as nothing else is open and `mayOpenHere` returns true. Duplicates are ignored. */
export function openNotice(dialog: DialogState, mayOpenHere = () => true) {
  const isSame = ({ type, data }: OpenDialog) => type === dialog.type && shallowEqual(data, dialog.data);
  if (![platformState().dialog, ...waiting.map((notice) => notice.dialog)].some(isSame))
    waiting.push({ dialog, mayOpenHere });
  openNextNotice();
}

/** Holds notices back while a prompt is open. To prevent reloads as well, use `blockInterruptions`. */
export function holdNotices(prompt: string, isOpen: boolean) {
  if (isOpen) openPrompts.add(prompt);
  else openPrompts.delete(prompt);
  openNextNotice();
}

/** Whether a notice can open without covering or interrupting anything. `ignored`: an activity that doesn't count. */
export const canShowNotice = (ignored?: Activity) =>
  mayInterrupt({ ignoring: ignored }) && openPrompts.size === 0 && platformState().dialog.type === 'NONE';

/** Also called when the screen changes (`stateChangeHandler.ts`) or a dialog has closed (`PlatformRoot.tsx`). */
export const openNextNotice = () => openFirst();

/** Opens a waiting notice of one of these types over the result of a match, where all others go on waiting. */
export const openNoticeOverResult = (types: PlatformModalType[]) =>
  openFirst(({ dialog }) => types.includes(dialog.type), 'match');

function openFirst(isWanted: (notice: Notice) => boolean = () => true, ignored?: Activity) {
  if (waiting.length === 0 || !canShowNotice(ignored)) return;
  const next = waiting.find((notice) => isWanted(notice) && notice.mayOpenHere());
  if (!next) return;
  waiting.splice(waiting.indexOf(next), 1);
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState(next.dialog));
}
onInterruptible(openNextNotice);
