import { TorvexPlatform } from '../registry/TorvexPlatform';

const ATTRIBUTION_FIELDS = [
  'media_source',
  'install_time',
  'click_time',
  'af_status',
  'af_siteid',
  'adgroup_id',
  'adset',
  'adset_id',
  'agency',
  'campaign',
  'campaign_id',
  'http_referrer',
  'retargeting_conversion_type',
];

/** Returns the campaign that brought the user, as user properties. */
export function getAppsFlyerUserProperties(): Record<string, string | number | boolean> {
  const data: Record<string, unknown> = TorvexPlatform.getStoreInstance()?.getState().authStore.appFlyerData ?? {};
  const properties = ATTRIBUTION_FIELDS.flatMap((field) => {
    const value = data[field];
    const isPlain = typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean';
    return isPlain ? [[field.startsWith('af_') ? field : `af_${field}`, value] as const] : [];
  });
  return Object.fromEntries(properties);
}
