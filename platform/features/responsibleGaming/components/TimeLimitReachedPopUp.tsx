import { useEffect, useState } from 'react';
import { onAppState } from '@/device/appState';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { hoursFullForm, isDateEqual } from '@/platform/core/utils/dates';
import { stringFormatting } from '@/platform/core/utils/texts';
import { timeLimitBreachSeen } from '../events';
import { setIsDailyLimitReachedPopUpShown } from '../playTime';
import { LimitReached } from './LimitReached';

/** "Okay" dismisses it until tomorrow. After the back key it is shown again with the next visit to the lobby. */
export function TimeLimitReachedPopUp({ data, onClose }: DialogProps<PlatformDialogs['TIME_LIMIT_REACHED']>) {
  const { limit, loggedInUserId } = data;
  const [openedAt] = useState(() => new Date());
  // A player who has stopped playing returns to the app on the next day, when the notice isn't true any more.
  useEffect(() => onAppState(() => void (!isDateEqual(openedAt, new Date()) && onClose())), [openedAt, onClose]);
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
