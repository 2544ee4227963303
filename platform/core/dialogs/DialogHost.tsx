import { Suspense, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { useBackKey } from '@/device/useBackKey';
import { DialogBoundary } from './DialogBoundary';
import type { DialogPlace, OpenDialog } from './DialogPlace';
import { DialogPresence } from './DialogPresence';

interface Shown extends OpenDialog {
  kept: unknown;
  serial: number;
}

interface Props<Dialogs> {
  place: DialogPlace<Dialogs>;
  /** Called when no dialog is visible. */
  onFree?: () => void;
}

/** Renders a place's open dialog on top of the current screen. */
export function DialogHost<Dialogs>({ place, onFree }: Props<Dialogs>) {
  const store = useStore();
  const kept = useSelector(place.keptIn);
  const openDialog = place.openIn(kept);
  const [shown, setShown] = useState<Shown>();
  const [holders, setHolders] = useState(0);
  const [hold] = useState(() => () => {
    setHolders((count) => count + 1);
    return () => setHolders((count) => count - 1);
  });
  if (openDialog && shown?.kept !== kept) setShown({ ...openDialog, kept, serial: (shown?.serial ?? 0) + 1 });
  // A closed dialog stays mounted until its popup has finished its closing animation.
  if (!openDialog && shown && holders === 0) setShown(undefined);

  const isFree = !shown;
  const notifyFree = useEffectEvent(() => onFree?.());
  useEffect(() => {
    if (isFree) notifyFree();
  }, [isFree]);
  if (!shown) return null;

  const { type, data = {}, serial } = shown;
  const Dialog = place.dialogOf(type);
  const { isStrip } = data as { isStrip?: boolean };
  const close = () => {
    // A late timer of a dialog that was replaced must not close its successor.
    if (place.keptIn(store.getState()) === shown.kept) store.dispatch(place.closing);
  };
  return (
    <>
      {openDialog && !isStrip && <BackKey key={serial} onPress={close} />}
      {Dialog && (
        <View style={isStrip ? styles.strip : styles.frame}>
          <DialogPresence value={{ isLeaving: !openDialog, hold }}>
            <DialogBoundary key={serial} onFail={close}>
              <Suspense>
                <Dialog data={data} onClose={close} />
              </Suspense>
            </DialogBoundary>
          </DialogPresence>
        </View>
      )}
    </>
  );
}

/**
 * Closes the dialog on the back key or Escape. Mounted before the dialog, so that the dialog's own handler gets the key
 * first: a dialog that must be answered swallows it.
 */
function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 1 },
  // The strip positions itself.
  strip: { zIndex: 1 },
});
