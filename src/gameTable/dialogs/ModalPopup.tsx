import { useEffect } from 'react';
import { DialogHost } from '@/platform';
import { tableDialogs } from '@/src/core/dialogs/tableDialogs';
import { useShallowSelector } from '@/src/core/store';
import { tableDialogChanged } from '../events';
import './registerTableDialogs';

/**
 * Renders the dialog that `updateGameTableModal` has opened over the table, even if that was before the table opened.
 */
export function ModalPopup() {
  const modal = useShallowSelector((state) => state.gameTableModal);
  useEffect(() => tableDialogChanged(modal.name, modal.info), [modal]);
  return <DialogHost group={tableDialogs} />;
}
