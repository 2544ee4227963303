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
  /** No dialog is left to be seen. */
  onFree?: () => void;
}

/** Draws a place's open dialog over whatever screen is open. */
export function DialogHost<Dialogs>({ place, onFree }: Props<Dialogs>) {
  const store = useStore();
  const kept = useSelector(place.keptIn);
  const wanted = place.openIn(kept);
  const [shown, setShown] = useState<Shown>();
  const [holders, setHolders] = useState(0);
  const [hold] = useState(() => () => {
    setHolders((count) => count + 1);
    return () => setHolders((count) => count - 1);
  });
  if (wanted && shown?.kept !== kept) setShown({ ...wanted, kept, serial: (shown?.serial ?? 0) + 1 });
  // A closed dialog stays until its popup has played its closing.
  if (!wanted && shown && holders === 0) setShown(undefined);

  const isFree = !shown;
  const tellFree = useEffectEvent(() => onFree?.());
  useEffect(() => {
    if (isFree) tellFree();
  }, [isFree]);
  if (!shown) return null;

  const { type, data = {}, serial } = shown;
  const Dialog = place.dialogOf(type);
  const { isStrip } = data as { isStrip?: boolean };
  const close = () => {
    // Late timers of a dialog that was replaced must not close the one that came after it.
    if (place.keptIn(store.getState()) === shown.kept) store.dispatch(place.closing);
  };
  return (
    <>
      {wanted && !isStrip && <BackKey key={serial} onPress={close} />}
      {Dialog && (
        <View style={isStrip ? styles.strip : styles.frame}>
          <DialogPresence value={{ isLeaving: !wanted, hold }}>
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
 * The back key, and Escape, close the dialog. It stands before the dialog, so that the dialog's own window is asked
 * first: one that has to be answered keeps the key to itself.
 */
function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 1 },
  // No place of its own: the strip knows where it belongs.
  strip: { zIndex: 1 },
});
