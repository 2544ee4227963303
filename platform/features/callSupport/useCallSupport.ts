import { useEffect, useEffectEvent, useState } from 'react';
import { useAuthStore } from '@/platform/core/store/platformState';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { getCallSupportStatus, postCallSupportRequest, type SupportState } from './calls';
import { callBackAccepted, callBackRequested, callSupportOpened } from './events';
import { STATUS_TYPE_CONSTANT } from './statuses';

const { NOT_ELIGIBLE, POST_REQ_SUCCESS, GET_STATUS_ERROR, POST_REQ_ERROR } = STATUS_TYPE_CONSTANT;

/** Returns the player's status, which is undefined until loaded. `leave` is called for players who are not eligible. */
export function useCallSupport(leave: () => void) {
  const { userId } = useAuthStore();
  const [standing, setStanding] = useState<SupportState>();
  const isMounted = useIsMounted();
  const busyDetails = () => ({ msg: languagesJson.getValue('vipCallSupport', 'busyMsg') });

  const loadStatus = useEffectEvent(async () => {
    const answer = await getCallSupportStatus();
    if (!isMounted.current) return;
    if (!answer) return setStanding({ status: GET_STATUS_ERROR, details: busyDetails() });
    callSupportOpened(userId, answer.told);
    if (answer.status === NOT_ELIGIBLE) leave();
    else setStanding(answer);
  });
  useEffect(() => void loadStatus(), []);

  const postRequest = async (callingNumber: string, description: string) => {
    const outcome = await postCallSupportRequest({ callingNumber, description, userId });
    callBackRequested(userId, callingNumber);
    if (outcome !== 'failed' && 'accepted' in outcome) callBackAccepted(userId, outcome.accepted.ticketId);
    if (!isMounted.current) return;
    if (outcome === 'failed') setStanding({ status: POST_REQ_ERROR, details: busyDetails() });
    else if ('refusal' in outcome) showToastMessage(outcome.refusal);
    else setStanding({ status: POST_REQ_SUCCESS, details: outcome.accepted });
  };
  return { standing, postRequest };
}
