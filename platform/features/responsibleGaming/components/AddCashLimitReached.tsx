import { useEffect } from 'react';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { markBreachSeen } from '../addCashLimits';
import { LimitReached } from './LimitReached';

/** The notice that the player has exceeded their own daily or monthly limit on deposits. */
export function AddCashLimitReached({ data, onClose }: DialogProps<PlatformDialogs['ADD_CASH_LIMIT_REACHED']>) {
  useEffect(() => void markBreachSeen(data.isDaily), [data.isDaily]);
  const { daily, monthly } = getConfig('responsible_gaming_config')?.addCashLimit ?? {};
  const template = (data.isDaily ? daily : monthly)?.limitReachedMessage;
  const amountWithoutSymbol = getCommaSeparatedNumber(data.limit, false);
  const message = stringFormatting(template, [amountWithoutSymbol]);
  return <LimitReached picture="budgetIcon" message={message} onOkay={onClose} onDismiss={onClose} />;
}
