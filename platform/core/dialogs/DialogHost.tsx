import { Suspense, useCallback, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { useBackKey } from '@/device/useBackKey';
import { DialogBoundary } from './DialogBoundary';
import type { DialogGroup, OpenDialog } from './DialogGroup';
import { DialogPresence } from './DialogPresence';

/** The dialog on screen: the open one, or one that was closed and is still playing its animation. */
interface MountedDialog extends OpenDialog {
  record: unknown;
  /** Counts the openings, so that a dialog that opens twice in a row starts afresh. */
  openingCount: number;
}

interface Props<Dialogs> {
  group: DialogGroup<Dialogs>;
  /** Called when no dialog is visible. */
  onFree?: () => void;
}

/** Renders the open dialog of `group` on top of the current screen. */
export function DialogHost<Dialogs>({ group, onFree }: Props<Dialogs>) {
  const store = useStore();
  const record = useSelector(group.selectRecord);
  const openDialog = group.dialogIn(record);
  const [mounted, setMounted] = useState<MountedDialog>();
  /** How many popups of the dialog keep it mounted until they have finished their closing animation. */
  const [holdCount, setHoldCount] = useState(0);
  const hold = useCallback(() => {
    setHoldCount((count) => count + 1);
    return () => setHoldCount((count) => count - 1);
  }, []);
  if (openDialog && mounted?.record !== record)
    setMounted({ ...openDialog, record, openingCount: (mounted?.openingCount ?? 0) + 1 });
  if (!openDialog && mounted && holdCount === 0) setMounted(undefined);

  const isFree = !mounted;
  const notifyFree = useEffectEvent(() => onFree?.());
  useEffect(() => {
    if (isFree) notifyFree();
  }, [isFree]);
  if (!mounted) return null;

  const { type, data = {}, openingCount } = mounted;
  const Dialog = group.componentOf(type);
  // A strip is a narrow notice. The screen around it stays usable, so it doesn't react to the back key.
  const { isStrip } = data as { isStrip?: boolean };
  const close = () => {
    // A late timer of a dialog that was replaced must not close its successor.
    if (group.selectRecord(store.getState()) === mounted.record) store.dispatch(group.closeAction);
  };
  return (
    <>
      {openDialog && !isStrip && <BackKey key={openingCount} onPress={close} />}
      {Dialog && (
        <View style={isStrip ? styles.strip : styles.frame}>
          <DialogPresence value={{ isLeaving: !openDialog, hold }}>
            <DialogBoundary key={openingCount} onFail={close}>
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
 * Closes the dialog on the back key or Escape. Mounted before the dialog, because the newest handler gets the key
 * first: a dialog that must be answered handles it and stays open.
 */
function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 1 },
  // A strip sets its own position.
  strip: { zIndex: 1 },
});
