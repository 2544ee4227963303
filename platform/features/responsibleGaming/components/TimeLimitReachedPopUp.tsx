import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { hoursFullForm } from '@/platform/core/utils/dates';
import { stringFormatting } from '@/platform/core/utils/texts';
import { timeLimitBreachSeen } from '../events';
import { setIsDailyLimitReachedPopUpShown } from '../playTime';
import { LimitReached } from './LimitReached';

/** "Okay" dismisses it until tomorrow. After the back key it is shown again with the next visit to the lobby. */
export function TimeLimitReachedPopUp({ data, onClose }: DialogProps<PlatformDialogs['TIME_LIMIT_REACHED']>) {
  const { limit, loggedInUserId } = data;
  const template = getConfig('responsible_gaming_config')?.timeLimit?.limitReachedMessage;
  const confirm = () => {
    timeLimitBreachSeen(loggedInUserId);
    void setIsDailyLimitReachedPopUpShown();
    onClose();
  };
  return (
    <LimitReached
      picture="time"
      message={stringFormatting(template, [`${limit} ${hoursFullForm(limit)}`])}
      onOkay={confirm}
      onDismiss={onClose}
    />
  );
}
