import { textsOf } from '@/platform/i18n/languagesJson';

/** A player's status with call-back support. The server sends the first five. */
export const STATUS_TYPE_CONSTANT = {
  NOT_ELIGIBLE: 0,
  CAN_RAISE_REQUEST: 1,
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
  /** A badge on the corner of the picture. */
  mark?: 'done' | 'wrong';
  /** Plays an animation once instead of showing the picture. */
  isCelebrated?: boolean;
  title: string;
  subtitle?: string;
  /** The content below the texts. */
  part: 'form' | 'ticket' | 'hours';
}

/** A function rather than a table, so that the texts are in the current language. */
export function statusContent(status: SupportStatus): StatusContent | undefined {
  const title = text('needAssistance');
  const subtitle = text('callbackMsg');
  switch (status) {
    case STATUS_TYPE_CONSTANT.NOT_ELIGIBLE:
      return undefined;
    case STATUS_TYPE_CONSTANT.CAN_RAISE_REQUEST:
      return { title, subtitle, part: 'form' };
    case STATUS_TYPE_CONSTANT.REQUEST_RAISED:
      return { mark: 'done', title: text('reqPendMsg'), part: 'ticket' };
    case STATUS_TYPE_CONSTANT.NON_WORKING_HOUR:
      return { title, subtitle, part: 'hours' };
    case STATUS_TYPE_CONSTANT.LIMIT_EXHAUSTED:
    case STATUS_TYPE_CONSTANT.POST_REQ_ERROR:
      return { mark: 'wrong', title, subtitle, part: 'form' };
    case STATUS_TYPE_CONSTANT.POST_REQ_SUCCESS:
      return { isCelebrated: true, title: text('reqAccMsg'), part: 'ticket' };
    case STATUS_TYPE_CONSTANT.GET_STATUS_ERROR:
      return { mark: 'wrong', title, part: 'ticket' };
  }
}
