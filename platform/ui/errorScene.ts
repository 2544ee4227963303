import { pictures } from '@/platform/assets/pictures';

/** Returns the illustration for a page that failed to load. */
export const errorScene = (isOffline: boolean) => pictures[isOffline ? 'scene-no-internet' : 'scene-maintenance'];

/** The pictures of error pages and dialogs. They must be loaded before the connection fails. */
export const ERROR_PICTURES = [errorScene(true), errorScene(false), pictures.fetchingLocation];
