import { StackActions } from '@react-navigation/native';
import { useEffect } from 'react';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { currentRoute, getNavigation } from '@/platform/core/navigation';
import { useAuthStore } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { bannedStateShown } from '../events';
import { DocumentProblemSheet } from './DocumentProblemSheet';

/** Says that cash games are banned in the player's state. Closing it also closes `screenToClose`, if still in front. */
export function BannedAddressDocModal({ data: { screenToClose }, onClose }: DialogProps<{ screenToClose?: string }>) {
  const { address = {} } = useAuthStore();
  // biome-ignore lint/correctness/useExhaustiveDependencies: tracked once, when the dialog opens.
  useEffect(() => bannedStateShown(address), []);
  const close = () => {
    const navigation = getNavigation();
    const hasScreenBelow = (navigation?.getRootState()?.index ?? 0) > 0;
    if (hasScreenBelow && screenToClose === currentRoute()) navigation?.dispatch(StackActions.pop());
    onClose();
  };
  const state = address.state ?? '';
  return (
    <DocumentProblemSheet
      picture={CdnImages.ic_embassy}
      title={`As per updated government laws cash games are banned in ${state}.`}
      lines={[`Your address document belongs to ${state}.`]}
      contact="If you have moved or have questions, write to"
      button={{ title: languagesJson.getValue('withdrawCash', 'okText'), onPress: close }}
      onClose={close}
    />
  );
}
