import type { AnalyticsProvider, Properties } from './AnalyticsProvider';
import { sendEvent } from './eventOutbox';

/** The product-analytics service, where the team sees how players use the app. */
export const MixpanelProvider = {
  getInstance(project: string, appType: string): AnalyticsProvider {
    let attached: Properties = {};
    let userId: string | undefined;
    const send = (name: string, props: Properties) =>
      sendEvent('analytics', name, { userId, ...attached, ...props, appType, project });
    return {
      trackEvent(category, event, props, keep, extra) {
        if (keep) attached = { ...attached, ...extra };
        send(event, { ...extra, ...props, category });
      },
      identifyUser(id) {
        userId = id;
      },
      removeProperties(names) {
        attached = Object.fromEntries(Object.entries(attached).filter(([name]) => !names.includes(name)));
      },
      resetProperties() {
        attached = {};
        userId = undefined;
      },
      setPropertyOnce(props) {
        attached = { ...props, ...attached };
      },
      setUserProperties: (props) => send('user_properties', props),
    };
  },
};
