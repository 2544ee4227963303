import { Suspense, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { DialogPresence } from './DialogPresence';
import { type DialogState, updateDialogState } from './dialogActions';
import { PlatformModalType } from './PlatformModalType';
import { dialogOf } from './registerDialog';

interface State {
  dialog?: DialogState;
}

/** Draws the one dialog that the store holds, over whatever screen is open. */
export function ModalPopup() {
  const store = useStore<State>();
  const wanted = useSelector((state: State) => state.dialog);
  const isOpen = wanted !== undefined && wanted.type !== PlatformModalType.NONE;
  const [shown, setShown] = useState<{ dialog: DialogState; serial: number }>();
  const [holders, setHolders] = useState(0);
  const [hold] = useState(() => () => {
    setHolders((count) => count + 1);
    return () => setHolders((count) => count - 1);
  });
  if (isOpen && shown?.dialog !== wanted) setShown({ dialog: wanted, serial: (shown?.serial ?? 0) + 1 });
  // A closed dialog stays until its popup has played its closing.
  if (!isOpen && shown && holders === 0) setShown(undefined);
  if (!shown) return null;

  const { dialog, serial } = shown;
  const Dialog = dialogOf(dialog.type);
  if (!Dialog) return null;
  const close = () => {
    // Late timers of a dialog that was replaced must not close the one that came after it.
    if (store.getState().dialog !== dialog) return;
    store.dispatch(updateDialogState({ type: PlatformModalType.NONE, data: {} }));
  };
  return (
    <View style={dialog.data?.isStrip ? styles.strip : styles.frame}>
      <DialogPresence value={{ isLeaving: !isOpen, hold }}>
        <Suspense>
          <Dialog key={serial} data={dialog.data ?? {}} onClose={close} />
        </Suspense>
      </DialogPresence>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 1 },
  // No place of its own: the strip knows where it belongs.
  strip: { zIndex: 1 },
});
