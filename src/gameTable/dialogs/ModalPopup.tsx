import { useEffect } from 'react';
import { DialogHost } from '@/platform';
import { tableDialogs } from '@/src/core/dialogs/tableDialogs';
import { useShallowSelector } from '@/src/core/store';
import { tableDialogChanged } from '../events';
import './registerTableDialogs';

/** The dialogs over the table. One that was opened on the way to it shows with its first draw. */
export function ModalPopup() {
  const modal = useShallowSelector((state) => state.gameTableModal);
  useEffect(() => tableDialogChanged(modal.name, modal.info), [modal]);
  return <DialogHost place={tableDialogs} />;
}
