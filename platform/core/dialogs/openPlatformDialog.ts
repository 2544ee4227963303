import { currentRoute } from '../navigation';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import type { DialogInput } from './DialogGroup';
import { type DialogState, updateDialogState } from './dialogActions';
import type { PlatformModalType } from './PlatformModalType';

/** Opens a platform dialog in response to a tap, replacing the one that is open. Otherwise use `openNotice`. */
export function openPlatformDialog<Type extends PlatformModalType>(
  type: Type,
  ...[data]: DialogInput<PlatformDialogs, Type>
) {
  const dialog = { type, data, askedOn: currentRoute() } as DialogState;
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState(dialog));
}
