import { eventNames } from '@/platform/core/analytics/eventNames';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';

/** Product analytics, category "MISSIONS": one function for each moment. */
const MissionEvents = eventNames('analytics', {
  MPF_MISSION_PAGE_LOAD: 'MPF_MISSION_PAGE_LOAD',
  MPF_MISSION_PAGE_TAB_CLICK: 'MPF_MISSION_PAGE_TAB_CLICK',
  MPF_MISSION_CARD_CLICK: 'MPF_MISSION_CARD_CLICK',
  MPF_MISSION_CARD_NEXT_CTA: 'MPF_MISSION_CARD_NEXT_CTA',
  MPF_MISSION_CARD_DETAILS_PAGE_LOAD: 'MPF_MISSION_CARD_DETAILS_PAGE_LOAD',
  MPF_MISSION_CARD_CAROUSEL_VIEW: 'MPF_MISSION_CARD_CAROUSEL_VIEW',
  MPF_MISSON_CAROUSEL_CLICK: 'MPF_MISSON_CAROUSEL_CLICK',
  MPF_MISSION_CAROUSEL_ALL_CLICK: 'MPF_MISSION_CAROUSEL_ALL_CLICK',
  MPF_MISSION_REWARD_CLAIM: 'MPF_MISSION_REWARD_CLAIM',
  MPF_MISSION_GRATIFICATION: 'MPF_MISSION_GRATIFICATION',
});

interface ClaimedMission {
  id?: number | string;
  missionId?: number | string;
  missionType?: string;
  /** False for one claimed in a list. */
  fromDetailsPage?: boolean;
}

export const rewardConfirmed = (userId: string, { id, missionId, missionType, fromDetailsPage }: ClaimedMission) =>
  trackAnalyticsEvent('MISSIONS', MissionEvents.MPF_MISSION_GRATIFICATION, {
    userId,
    id,
    missionId,
    missionType,
    fromDetailsPage,
  });
