import { pictures } from '@/platform/assets/pictures';

/** Returns the illustration for a page that failed to load. */
export const errorScene = (isOffline: boolean) => pictures[isOffline ? 'scene-no-internet' : 'scene-maintenance'];
