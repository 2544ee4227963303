import { type ComponentType, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DialogPlace, DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { getNavigation, isWithin } from '@/platform/core/navigation';
import { platformState } from '@/platform/core/store/platformState';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { LateSpinner } from '../LateSpinner';
import { loadLater } from '../loadLater';
import { BottomSheet, Sheet } from './sheetsLater';

interface WaitingProps extends DialogProps {
  place: Pick<DialogPlace<unknown>, 'keptIn' | 'openIn'>;
  retry?: () => void;
}

/**
 * A slow line is seen to work. A dialog that cannot be loaded says so and gives way; one that was asked for on another
 * screen is not wanted any more.
 */
function DialogWaiting({ place, retry, onClose }: WaitingProps) {
  useEffect(() => {
    const look = () => {
      const askedOn = place.openIn(place.keptIn(platformState()))?.askedOn;
      if (askedOn && !isWithin(askedOn)) onClose();
    };
    look();
    return getNavigation()?.addListener('state', look);
  }, [place, onClose]);
  const hasFailed = retry !== undefined;
  useEffect(() => {
    if (!hasFailed) return;
    showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
    onClose();
  }, [hasFailed, onClose]);
  return (
    <View style={styles.page}>
      <LateSpinner style={styles.plate} />
    </View>
  );
}

/** Registers a dialog whose code comes when it is first opened. */
export function registerDialogLater<Dialogs, Type extends keyof Dialogs & string>(
  place: DialogPlace<Dialogs>,
  type: Type,
  load: () => Promise<ComponentType<DialogProps<NonNullable<Dialogs[Type]>>>>,
) {
  const loadWithSheets = async () => {
    const [dialog] = await Promise.all([load(), BottomSheet.preload(), Sheet.preload()]);
    return dialog;
  };
  place.register(
    type,
    loadLater(loadWithSheets, (props) => <DialogWaiting {...props} place={place} />),
  );
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  plate: { backgroundColor: THEME.sheet, borderRadius: normalize(14), padding: normalize(16) },
});
