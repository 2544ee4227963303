import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { fetchHamburgerProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { MISSION_PAGES } from './mission';

/** Notifies all pages with missions, and the menu that counts them, that a mission has changed. */
export function refreshMissionPages() {
  triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, [...MISSION_PAGES]);
  TorvexPlatform.getStoreInstance()?.dispatch(fetchHamburgerProfileDataAction());
}
