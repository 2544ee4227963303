/** Signs what the local server publishes. Only pages of this very machine trust it. */
export const BUNDLE_KEY = {
  key: Buffer.from(
    'MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQg9QcZ97BGHSlEDU1t1u4oGTUj/t1M2WOqGem/ADFDW6ShRANCAAQS0fFayiSY6xcoyRPlaXEo4hzN3LgFxXwXg1uMrHP7+yGn2vCambrQOE5xxfmB2MK+1rXtzEC8gUn0t9lDm9q+',
    'base64',
  ),
  format: 'der',
  type: 'pkcs8',
} as const;
