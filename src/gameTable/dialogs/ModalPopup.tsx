import { useEffect } from 'react';
import { DialogHost } from '@/platform';
import { tableDialogs } from '@/src/core/dialogs/tableDialogs';
import { useShallowSelector } from '@/src/core/store';
import { tableDialogChanged } from '../events';
import './registerTableDialogs';

/** Shows the dialogs over the table, including one that was opened before the table itself. */
export function ModalPopup() {
  const modal = useShallowSelector((state) => state.gameTableModal);
  useEffect(() => tableDialogChanged(modal.name, modal.info), [modal]);
  return <DialogHost place={tableDialogs} />;
}
