import { textsOf } from '@/platform/i18n/languagesJson';

/** Whether a player can ask support to call them. The server sends the first five statuses, the app sets the others. */
export const STATUS_TYPE_CONSTANT = {
  NOT_ELIGIBLE: 0,
  CAN_RAISE_REQUEST: 1,
  /** An earlier request is still open. */
  REQUEST_RAISED: 2,
  NON_WORKING_HOUR: 3,
  LIMIT_EXHAUSTED: 4,
  POST_REQ_SUCCESS: 5,
  GET_STATUS_ERROR: 6,
  POST_REQ_ERROR: 7,
} as const;
export type SupportStatus = (typeof STATUS_TYPE_CONSTANT)[keyof typeof STATUS_TYPE_CONSTANT];

const text = textsOf('vipCallSupport');

interface StatusContent {
  badge?: 'done' | 'wrong';
  /** Plays an animation once instead of showing the picture. */
  hasAnimation?: boolean;
  title: string;
  subtitle?: string;
  /** What is below the texts: the form for a request, the open request, or the hours of support. */
  lowerPart: 'form' | 'ticket' | 'hours';
}

/** Returns what the screen shows for a status. Not a table, because the texts depend on the current language. */
export function statusContent(status: SupportStatus): StatusContent | undefined {
  const title = text('needAssistance');
  const subtitle = text('callbackMsg');
  switch (status) {
    // The screen closes.
    case STATUS_TYPE_CONSTANT.NOT_ELIGIBLE:
      return undefined;
    case STATUS_TYPE_CONSTANT.CAN_RAISE_REQUEST:
      return { title, subtitle, lowerPart: 'form' };
    case STATUS_TYPE_CONSTANT.REQUEST_RAISED:
      return { badge: 'done', title: text('reqPendMsg'), lowerPart: 'ticket' };
    case STATUS_TYPE_CONSTANT.NON_WORKING_HOUR:
      return { title, subtitle, lowerPart: 'hours' };
    // The form is locked for these two, and says why.
    case STATUS_TYPE_CONSTANT.LIMIT_EXHAUSTED:
    case STATUS_TYPE_CONSTANT.POST_REQ_ERROR:
      return { badge: 'wrong', title, subtitle, lowerPart: 'form' };
    case STATUS_TYPE_CONSTANT.POST_REQ_SUCCESS:
      return { hasAnimation: true, title: text('reqAccMsg'), lowerPart: 'ticket' };
    case STATUS_TYPE_CONSTANT.GET_STATUS_ERROR:
      return { badge: 'wrong', title, lowerPart: 'ticket' };
  }
}
