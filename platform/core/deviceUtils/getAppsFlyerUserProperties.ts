import { TorvexPlatform } from '../registry/TorvexPlatform';

/** What the attribution service reports about the advertising campaign. */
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

/** Returns the campaign that brought the user, as analytics properties whose names all begin with "af_". */
export function getAppsFlyerUserProperties(): Record<string, string | number | boolean> {
  const data: Record<string, unknown> = TorvexPlatform.getStoreInstance()?.getState().authStore.appFlyerData ?? {};
  const properties = ATTRIBUTION_FIELDS.flatMap((field) => {
    const value = data[field];
    const isPlainValue = typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean';
    return isPlainValue ? [[field.startsWith('af_') ? field : `af_${field}`, value] as const] : [];
  });
  return Object.fromEntries(properties);
}
