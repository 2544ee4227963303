import { eventNames } from '@/platform';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

// Analytics events for the contest dialogs, and for the card that floats over other screens (the "widget").

export const MixpanelEvents = eventNames('analytics', {
  CONTEST_INTRO_MODAL_SHOWN: 'MPF_CONTEST_INTRO_MODAL_SHOWN',
  CONTEST_COMMS_STATUS_CHANGE: 'MPF_CONTEST_COMMS_STATUS_CHANGE',
  CONTEST_INTRO_VIDEO_CLICK: 'MPF_CONTEST_INTRO_VIDEO_CLICK',
  CONTEST_CONFIRMATION_MODAL_SHOWN: 'MPF_CONTEST_CONFIRMATION_MODAL_SHOWN',
  CONTEST_WIDGET_SHOWN: 'MPF_CONTEST_WIDGET_SHOWN',
  CONTEST_WIDGET_CLOSED: 'MPF_CONTEST_WIDGET_CLOSED',
});

interface ConfirmationProperties {
  battleId?: number | string;
  source: string;
  isInstant: boolean;
  isInstantMatchAvailable: boolean;
  isIntro: boolean;
}

export const confirmationShown = (properties: ConfirmationProperties) =>
  mixpanelEvent(MixpanelEvents.CONTEST_CONFIRMATION_MODAL_SHOWN, { ...properties });

export const introShown = (source: string) => mixpanelEvent(MixpanelEvents.CONTEST_INTRO_MODAL_SHOWN, { source });
export const introVideoClicked = () => mixpanelEvent(MixpanelEvents.CONTEST_INTRO_VIDEO_CLICK);

/** The player has ticked or cleared the checkbox for messages about contests. */
export const contestUpdatesToggled = (status: boolean) =>
  mixpanelEvent(MixpanelEvents.CONTEST_COMMS_STATUS_CHANGE, { status });

export const widgetShown = (battleId: string, isInstant: boolean) =>
  mixpanelEvent(MixpanelEvents.CONTEST_WIDGET_SHOWN, { isInstant, battleId });
export const widgetClosed = () => mixpanelEvent(MixpanelEvents.CONTEST_WIDGET_CLOSED);
