import { platformSettings } from '../registry/platformSettings';

export const DEFAULT_API_CALL_TIMEOUT_MS = 65_000;

/** How long a call may take, in milliseconds. */
export const getApiCallTimeout = (): number => platformSettings()?.apiCallTimeout || DEFAULT_API_CALL_TIMEOUT_MS;
