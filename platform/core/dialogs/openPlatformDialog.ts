import { currentRoute } from '../navigation';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import type { DialogInput } from './DialogPlace';
import { type DialogState, updateDialogState } from './dialogActions';
import type { PlatformModalType } from './PlatformModalType';
import { platformDialogs } from './platformDialogs';

/** Opens one of the platform's dialogs in place of the one that is open. A notice that can wait: `openNotice`. */
export function openPlatformDialog<Type extends PlatformModalType>(
  type: Type,
  ...[data]: DialogInput<PlatformDialogs, Type>
) {
  platformDialogs.askedOn = currentRoute();
  TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState({ type, data } as DialogState));
}
