/** The names of the game's own records in the remote configuration. `remoteConfigConstants` has the platform's. */
export const remoteConfigTypes = { VEVO_APP_CONFIG: 'vevo_app_config', FTUX_CONFIG: 'ftux_config' } as const;
