import { shallowEqual } from 'react-redux';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { atLogout } from '../session/atLogout';
import { platformState } from '../store/platformState';
import { useWatched, watched } from '../store/watched';
import type { OpenDialog } from './DialogPlace';
import { type DialogState, updateDialogState } from './dialogActions';

const waiting: DialogState[] = [];
/** What the player is busy with: a match, a payment, a question of the location gate, each open popup. */
const holders = watched<readonly string[]>([]);
atLogout(() => waiting.splice(0));

/** Opens the dialog as soon as no other is open; it never takes the place of one. The same is not said twice. */
export function openNotice(notice: DialogState) {
  const isSame = ({ type, data }: OpenDialog) => type === notice.type && shallowEqual(data, notice.data);
  if (![platformState().dialog, ...waiting].some(isSame)) waiting.push(notice);
  openNextNotice();
}

/** While the player must not be disturbed, notices wait. */
export function holdNotices(during: string, isOn: boolean) {
  const others = holders.get().filter((one) => one !== during);
  holders.set(isOn ? [...others, during] : others);
  openNextNotice();
}

/** Whether the player is busy with this. */
export const useIsBusyWith = (what: string): boolean => useWatched(holders).includes(what);

/** Nothing is open or under way that something unasked could cover. */
export const mayDisturb = () => holders.get().length === 0 && platformState().dialog.type === 'NONE';

export function openNextNotice() {
  if (waiting.length === 0 || !mayDisturb()) return;
  const notice = waiting.shift();
  if (notice) TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState(notice));
}
