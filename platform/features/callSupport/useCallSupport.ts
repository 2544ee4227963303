import { useEffect, useEffectEvent, useState } from 'react';
import { useAuthStore } from '@/platform/core/store/platformState';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { getCallSupportStatus, postCallSupportRequest, type Standing } from './calls';
import { callBackAccepted, callBackRequested, callSupportOpened } from './events';
import { STATUS_TYPE_CONSTANT } from './statuses';

const { NOT_ELIGIBLE, POST_REQ_SUCCESS, GET_STATUS_ERROR, POST_REQ_ERROR } = STATUS_TYPE_CONSTANT;

/** Where the player stands: undefined until the server has told it. `leave` is called for who may not be here. */
export function useCallSupport(leave: () => void) {
  const { userId } = useAuthStore();
  const [standing, setStanding] = useState<Standing>();
  const isOpen = useIsOpen();
  const allBusy = () => ({ msg: languagesJson.getValue('vipCallSupport', 'busyMsg') });

  const ask = useEffectEvent(async () => {
    const answer = await getCallSupportStatus();
    if (!isOpen.current) return;
    if (!answer) return setStanding({ status: GET_STATUS_ERROR, details: allBusy() });
    callSupportOpened(userId, answer.told);
    if (answer.status === NOT_ELIGIBLE) leave();
    else setStanding(answer);
  });
  useEffect(() => void ask(), []);

  const postRequest = async (callingNumber: string, description: string) => {
    const outcome = await postCallSupportRequest({ callingNumber, description, userId });
    callBackRequested(userId, callingNumber);
    if (outcome !== 'failed' && 'accepted' in outcome) callBackAccepted(userId, outcome.accepted.ticketId);
    if (!isOpen.current) return;
    if (outcome === 'failed') setStanding({ status: POST_REQ_ERROR, details: allBusy() });
    else if ('refusal' in outcome) showToastMessage(outcome.refusal);
    else setStanding({ status: POST_REQ_SUCCESS, details: outcome.accepted });
  };
  return { standing, postRequest };
}
