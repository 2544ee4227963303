import { useEffect, useEffectEvent, useState } from 'react';
import { LONG_MS, showToast } from '@/device/messages';
import { observable } from '@/device/observable';
import { afterMatchOrBank } from '@/platform/core/dialogs/mayInterrupt';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { atLogout } from '@/platform/core/session/atLogout';
import { useAuthStore } from '@/platform/core/store/platformState';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { getCallSupportStatus, postCallSupportRequest, type SupportState } from './calls';
import { callBackAccepted, callBackRequested, callSupportOpened } from './events';
import { STATUS_TYPE_CONSTANT } from './statuses';

const { NOT_ELIGIBLE, POST_REQ_SUCCESS, GET_STATUS_ERROR, POST_REQ_ERROR } = STATUS_TYPE_CONSTANT;

const NO_REQUEST = { callingNumber: '', description: '' };
/** The last request until it is accepted. A player who leaves the form and comes back finds it there. */
export const unsentRequest = observable(NO_REQUEST);
atLogout(() => unsentRequest.set(NO_REQUEST));

/** Returns `support`, which is undefined until loaded. Calls `leave` if the player is not eligible. */
export function useCallSupport(leave: () => void) {
  const { userId } = useAuthStore();
  const [support, setSupport] = useState<SupportState>();
  const isMounted = useIsMounted();
  const busyDetails = () => ({ msg: languagesJson.getValue('vipCallSupport', 'busyMsg') });

  const loadStatus = useEffectEvent(async () => {
    const loaded = await getCallSupportStatus();
    if (!isMounted.current) return;
    if (!loaded) return setSupport({ status: GET_STATUS_ERROR, details: busyDetails() });
    callSupportOpened(userId, loaded.callStatus);
    if (loaded.status === NOT_ELIGIBLE) leave();
    else setSupport(loaded);
  });
  useEffect(() => void loadStatus(), []);

  const postRequest = async (callingNumber: string, description: string) => {
    unsentRequest.set({ callingNumber, description });
    const session = currentSession();
    const outcome = await postCallSupportRequest({ callingNumber, description, userId });
    if (session !== currentSession()) return;
    callBackRequested(userId, callingNumber);
    if (outcome === 'failed') {
      setSupport({ status: POST_REQ_ERROR, details: busyDetails() });
      // A player who has left the form would wait for the call.
      if (!isMounted.current) afterMatchOrBank(() => showToast(busyDetails().msg, { durationMs: LONG_MS }));
    } else if ('refusal' in outcome) afterMatchOrBank(() => showToastMessage(outcome.refusal));
    else {
      unsentRequest.set(NO_REQUEST);
      callBackAccepted(userId, outcome.accepted.ticketId);
      setSupport({ status: POST_REQ_SUCCESS, details: outcome.accepted });
    }
  };
  return { support, postRequest };
}
