import { useEffect } from 'react';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { battleLogger } from '@/src/gameTable/engine/logs/battleLogger';
import { NETWORK } from '@/src/network/enumerations';
import { stabilityChanged } from './events';

/** Sends an analytics event whenever the connection becomes unstable or stable again. Renders nothing. */
export function NetworkState() {
  useEffect(() => {
    let isUnstable = false;
    return uiEventBus.on(EM_UI_EVENTS.NETWORK, ({ type, from }) => {
      const isNowUnstable = type !== NETWORK.STABLE;
      if (isNowUnstable !== isUnstable) stabilityChanged({ type, from });
      isUnstable = isNowUnstable;
      battleLogger.write('GAME TABLE NETWORK ::', type, from);
    });
  }, []);
  return null;
}
