import { EVENTS, triggerEvent } from '@/platform/core/events/platformEventBus';
import { fetchHamburgerProfileDataAction } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { MISSION_PAGES } from './mission';

/** A mission stands otherwise now: every list may show it, and the menu counts them. */
export function tellMissionPages() {
  triggerEvent(EVENTS.MISSION_CLAIM_SUCCESS, [...MISSION_PAGES]);
  TorvexPlatform.getStoreInstance()?.dispatch(fetchHamburgerProfileDataAction());
}
