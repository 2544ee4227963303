import { deviceInfo } from '@/device/deviceInfo';
import { system } from '@/device/system';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import type { Properties } from './AnalyticsProvider';
import { ClevertapProvider } from './ClevertapProvider';
import type { EventName } from './eventNames';

/** Sends an event to the engagement service ("CT"). For product analytics, use `trackAnalyticsEvent`. */
export function sendCTEvent(name: EventName<'engagement'>, props: Properties = {}) {
  const appType = TorvexPlatform.getAppTypeMapping()?.[deviceInfo().packageId]?.appType;
  ClevertapProvider.trackEvent(name, { ...props, deviceType: system, appType });
}
