import { useEffect, useEffectEvent } from 'react';
import { useBackKey } from '@/device/useBackKey';
import { addPopup, type DialogProps, MainButton } from '@/platform';
import { network } from '@/src/images/tableImages';
import { NetworkHandlingPopup } from '@/src/ui/dialogs/NetworkHandlingPopup';
import { connectionLost } from '../events';
import { leaveTableForHome } from '../leaveTable';

export interface NoInternetInfo {
  /** Where the dialog was opened, and after which delay. Only for analytics. */
  from?: string;
  delay?: number;
  /** Whether the match had no entry fee. */
  isFree?: boolean;
}

/** The dialog for a match that was cancelled because the player did not connect. */
export function NoInternetPopup({ data: { from, delay = 0, isFree = false } }: DialogProps<NoInternetInfo>) {
  const trackShown = useEffectEvent(() => connectionLost({ from, delay }));
  useEffect(() => trackShown(), []);
  useBackKey(leaveTableForHome);
  // A link that opens another screen leaves the table as well.
  useEffect(() => addPopup(leaveTableForHome), []);
  return (
    <NetworkHandlingPopup
      imageSource={network.NoInternet}
      title="Your match was cancelled due to poor internet"
      description="Please connect to internet and try again."
      showTip={!isFree}
      tipText="Your buy-in will be refunded"
    >
      <MainButton title="Go to Lobby" onPress={leaveTableForHome} />
    </NetworkHandlingPopup>
  );
}
