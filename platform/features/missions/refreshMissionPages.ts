import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { fetchHamburgerProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { MISSION_PAGES } from './mission';

/** Reloads the missions of all open pages, and their number in the side menu, even if no reward was claimed. */
export function refreshMissionPages() {
  triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, [...MISSION_PAGES]);
  TorvexPlatform.getStoreInstance()?.dispatch(fetchHamburgerProfileDataAction());
}
