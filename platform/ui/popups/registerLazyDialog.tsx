import { type ComponentType, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DialogGroup, DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { getNavigation, isWithin } from '@/platform/core/navigation';
import { platformState } from '@/platform/core/store/platformState';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { DelayedSpinner } from '../DelayedSpinner';
import { lazyComponent } from '../lazyComponent';
import { BottomSheet, Sheet } from './sheets.lazy';

interface WaitingProps extends DialogProps {
  group: Pick<DialogGroup<unknown>, 'selectRecord' | 'dialogIn'>;
  retry?: () => void;
}

/**
 * Shows a spinner while a dialog's code is loading. If that fails, shows a message and closes the dialog. Also closes
 * it if the player has left the screen on which a tap opened it.
 */
function DialogWaiting({ group, retry, onClose }: WaitingProps) {
  useEffect(() => {
    const closeIfPlayerLeft = () => {
      // Missing if the dialog opened automatically: then it appears on any screen.
      const askedOn = group.dialogIn(group.selectRecord(platformState()))?.askedOn;
      if (askedOn && !isWithin(askedOn)) onClose();
    };
    closeIfPlayerLeft();
    return getNavigation()?.addListener('state', closeIfPlayerLeft);
  }, [group, onClose]);
  const hasFailed = retry !== undefined;
  useEffect(() => {
    if (!hasFailed) return;
    showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
    onClose();
  }, [hasFailed, onClose]);
  return (
    <View style={styles.page}>
      <DelayedSpinner style={styles.spinnerBox} />
    </View>
  );
}

/** Registers a dialog whose code is loaded when it is first opened, together with the code of the sheets. */
export function registerLazyDialog<Dialogs, Type extends keyof Dialogs & string>(
  group: DialogGroup<Dialogs>,
  type: Type,
  load: () => Promise<ComponentType<DialogProps<NonNullable<Dialogs[Type]>>>>,
) {
  const loadWithSheets = async () => {
    const [dialog] = await Promise.all([load(), BottomSheet.preload(), Sheet.preload()]);
    return dialog;
  };
  group.register(
    type,
    lazyComponent(loadWithSheets, (props) => <DialogWaiting {...props} group={group} />),
  );
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  spinnerBox: { backgroundColor: THEME.sheet, borderRadius: normalize(14), padding: normalize(16) },
});
