/** The game's own records, beside the platform's. */
export const remoteConfigTypes = { VEVO_APP_CONFIG: 'vevo_app_config', FTUX_CONFIG: 'ftux_config' } as const;
