import { pictures } from '@/platform/assets/pictures';

/** What a page shows that could not be fetched. */
export const troubleScene = (isOffline: boolean) => pictures[isOffline ? 'scene-no-internet' : 'scene-maintenance'];
