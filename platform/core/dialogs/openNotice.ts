import { shallowEqual } from 'react-redux';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { atLogout } from '../session/atLogout';
import { platformState } from '../store/platformState';
import type { OpenDialog } from './DialogPlace';
import { type DialogState, updateDialogState } from './dialogActions';
import { mayInterrupt, onInterruptible } from './mayInterrupt';

interface Notice {
  dialog: DialogState;
  /** Whether this is the place for it; until then it waits. */
  isPlace: () => boolean;
}

const waiting: Notice[] = [];
/** What is open that a notice would cover: a question of the location gate, each popup. */
const open = new Set<string>();
atLogout(() => waiting.splice(0));

/** Opens the dialog as soon as no other is open; it never takes the place of one. The same is not said twice. */
export function openNotice(dialog: DialogState, isPlace = () => true) {
  const isSame = ({ type, data }: OpenDialog) => type === dialog.type && shallowEqual(data, dialog.data);
  if (![platformState().dialog, ...waiting.map((notice) => notice.dialog)].some(isSame))
    waiting.push({ dialog, isPlace });
  openNextNotice();
}

/** While something is open that has to be answered, notices wait. What must not even be reloaded: `keepUndisturbed`. */
export function holdNotices(during: string, isOn: boolean) {
  if (isOn) open.add(during);
  else open.delete(during);
  openNextNotice();
}

/** Nothing is open or under way that something unasked could cover. */
export const hasRoomForNotice = () => mayInterrupt() && open.size === 0 && platformState().dialog.type === 'NONE';

export function openNextNotice() {
  if (waiting.length === 0 || !hasRoomForNotice()) return;
  const next = waiting.find(({ isPlace }) => isPlace());
  if (!next) return;
  waiting.splice(waiting.indexOf(next), 1);
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState(next.dialog));
}
onInterruptible(openNextNotice);
