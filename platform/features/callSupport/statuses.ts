import { textsOf } from '@/platform/i18n/languagesJson';

/** Where a player stands with the support that calls back. The server tells the first five. */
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

interface StatusLook {
  /** At the corner of the picture. */
  mark?: 'done' | 'wrong';
  /** An animation, played once, in place of the picture. */
  isCelebrated?: boolean;
  title: string;
  subtitle?: string;
  /** What stands under it. */
  part: 'form' | 'ticket' | 'hours';
}

/** Looked up when drawn, so that it speaks the current language. */
export function statusLook(status: SupportStatus): StatusLook | undefined {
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
