import { useSelector } from 'react-redux';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import type { FlexibleUpdateData } from '../dialogData';
import { INSTALL_STATES } from '../INSTALL_STATES';
import { useFlexibleUpdate } from '../useFlexibleUpdate';
import { useUpdateOffer } from '../useUpdateOffer';
import { FeaturePopup } from './FeaturePopup';
import { UpdateStrip } from './UpdateStrip';

const text = textsOf('appUpdate');

const titleOf = (label: string) => {
  if (label === INSTALL_STATES.INSTALL) return text('installStateText');
  const isDownloading = label === INSTALL_STATES.UPDATING || label === INSTALL_STATES.PENDING;
  return text(isDownloading ? 'updatingStateText' : 'updateStateText');
};

/** Offers an optional update from the app store, in a popup or in a strip above the lobby's tabs. */
export function FlexibleUpdate({ data, onClose }: DialogProps<FlexibleUpdateData>) {
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  const { label, isWorking, press, close } = useFlexibleUpdate(data, onClose);
  // Closes this offer on other screens, and prevents a second one.
  useUpdateOffer(onClose);
  if (!data.showFeatureFlexiblePopUp) {
    return (
      <UpdateStrip
        logo={settings.flexibleUpdateImgUrl || CdnImages.updateStoreStrip}
        title={titleOf(label)}
        buttonText={label}
        disabled={isWorking}
        onPress={press}
        onClose={close}
      />
    );
  }
  return (
    <FeaturePopup
      highlights={settings.flexibleUpdateHighlights}
      imgUrl={settings.flexibleUpdatePopUpImgUrl || CdnImages.updateStore}
      updateHeader={text('featurePopUpTitle')}
      updateMessage={text('featurePopupInfo')}
      showCrossButton
      onClose={close}
      askMeLater={close}
      buttonText={label}
      disabled={isWorking}
      onBtnPress={press}
    />
  );
}
