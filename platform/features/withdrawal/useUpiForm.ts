import { useState } from 'react';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isValidUpi } from '@/platform/core/utils/isValidUpi';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { verifyUPIKyc } from './calls';
import { upiAdded, upiChecked } from './events';
import { reloadAccounts, returnToWithdrawal } from './returnToWithdrawal';

/** The logic of the screen that adds a UPI ID: what is typed, the request to verify it, and the result. */
export function useUpiForm() {
  const [upiHandle, setUpiHandle] = useState('');
  const [serverError, setServerError] = useState('');
  /** True until the player changes the ID: the same one would be rejected again. */
  const [isRejected, setRejected] = useState(false);
  const [isSending, setSending] = useState(false);
  const isMounted = useIsMounted();
  const whenFocused = useWhenFocused();
  const isValid = isValidUpi(upiHandle);

  const changeUpiHandle = (text: string) => {
    // Some keyboards add a space after a suggestion.
    setUpiHandle(text.replace(/\s/g, ''));
    setServerError('');
    setRejected(false);
  };
  /** `reason` is for analytics, `message` for the player. */
  const showRejection = (reason: string, message = reason) => {
    setRejected(true);
    setServerError(message);
    upiChecked({ success: false, reason });
  };

  const submit = async () => {
    setSending(true);
    setServerError('');
    const response = await verifyUPIKyc(upiHandle);
    const hasRejected = 'status' in response && response.status === KYC_STATUS_CODE.REJECTED;
    // The server may have listed the ID anyway. If it was accepted, `returnToWithdrawal` reloads the list.
    if ('failure' in response || hasRejected || !isMounted.current) reloadAccounts();
    if (!isMounted.current) return;
    setSending(false);
    if ('failure' in response) {
      setServerError(response.failure);
      upiAdded(upiHandle, 'failure', 'Server Failure');
      upiChecked({ success: false, reason: 'Server Failure' });
    } else if (response.upiValid === false) {
      showRejection('Invalid UPI id', response.errorMsg || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else if (hasRejected) {
      showRejection(response.displayMessage || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else {
      upiChecked({ success: true });
      upiAdded(upiHandle, 'success');
      whenFocused(returnToWithdrawal);
    }
  };

  const error = upiHandle !== '' && !isValid ? 'Enter a valid UPI ID' : serverError;
  return { upiHandle, error, canSubmit: isValid && !isRejected, isSending, changeUpiHandle, submit };
}
