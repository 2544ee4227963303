import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { fetchHamburgerProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { MISSION_PAGES } from './mission';

/**
 * Makes all open pages reload their missions, and the side menu ("hamburger") the number of missions. Despite its name,
 * the event is also sent when no reward was claimed.
 */
export function refreshMissionPages() {
  triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, [...MISSION_PAGES]);
  TorvexPlatform.getStoreInstance()?.dispatch(fetchHamburgerProfileDataAction());
}
