import { useEffect } from 'react';
import { ModalPopup } from '@/src/lobby/dialogs/ModalPopup';
import { AppStateHandler } from './AppStateHandler';
import { startInBackground } from './backgroundStart';
// The features' lobby dialogs.
import '@/src/lobby/dialogs/registerLobbyDialogs';

/** What is there beside every screen, but needs not be there before the first one. */
export default function Companions() {
  useEffect(startInBackground, []);
  return (
    <>
      <AppStateHandler />
      <ModalPopup />
    </>
  );
}
