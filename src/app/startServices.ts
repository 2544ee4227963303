import { system } from '@/device/system';
import { juspayEventListener, NotifService } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { IS_FREE_APP } from '@/src/core/environment';
import { uiEventBus } from '@/src/core/uiEventBus';
import { watchConnectivity } from './connectivity/watchConnectivity';
import { handleGlobalEvents } from './handleGlobalEvents';

/** Listens to the phone for as long as the app runs. Answers with what ends it. */
export function startServices(): () => void {
  NotifService.start();
  const stops = [watchConnectivity()];
  if (system === 'android') stops.push(uiEventBus.on(EM_UI_EVENTS.GLOBAL, handleGlobalEvents));
  if (!IS_FREE_APP) stops.push(juspayEventListener());
  return () => {
    for (const stop of stops) stop();
  };
}
