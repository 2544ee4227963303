export const AppLifecycleEvents = { APP_START: 'MPF_APP_START', APP_START_FAIL: 'MPF_APP_START_FAIL' } as const;
