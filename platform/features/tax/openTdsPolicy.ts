import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { navigate } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { TdsEvents } from './events';

/** Opens the website's page about TDS. `flow`: where it was opened, for analytics. Not tracked without it. */
export function openTdsPolicy(flow?: 'withdrawal' | 'TDS Calculation') {
  if (flow) trackAnalyticsEvent('WITHDRAWAL', TdsEvents.MPF_TDS_POLICY, { flow });
  const guideUrl = TorvexPlatform.getUrls()?.TDS_POLICY_URL;
  navigate('Guide', { header: languagesJson.getValue('tdsPolicyInfo', 'policy'), guideUrl });
}
