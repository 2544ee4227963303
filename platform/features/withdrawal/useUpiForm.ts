import { useState } from 'react';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isValidUpi } from '@/platform/core/utils/isValidUpi';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { verifyUPIKyc } from './calls';
import { upiAdded, upiAnswered } from './events';
import { reloadAccounts, returnToWithdrawal } from './returnToWithdrawal';

/** Handles a new UPI ID, from typing to the server's result. */
export function useUpiForm() {
  const [upiHandle, setUpiHandle] = useState('');
  const [serverError, setServerError] = useState('');
  /** True until the player changes the ID: the same one would be rejected again. */
  const [isRefused, setRefused] = useState(false);
  const [isSending, setSending] = useState(false);
  const isMounted = useIsMounted();
  const isValid = isValidUpi(upiHandle);

  const type = (text: string) => {
    // Ignore typing while sending, as the response must match what the field contains.
    if (isSending) return;
    setUpiHandle(text);
    setServerError('');
    setRefused(false);
  };
  const refuse = (reason: string, shown = reason) => {
    setRefused(true);
    setServerError(shown);
    upiAnswered(false, reason);
  };

  const submit = async () => {
    setSending(true);
    setServerError('');
    const response = await verifyUPIKyc(upiHandle);
    // A rejected ID is listed too.
    const isRejected = 'status' in response && response.status === KYC_STATUS_CODE.REJECTED;
    if ('failure' in response || isRejected || !isMounted.current) reloadAccounts();
    if (!isMounted.current) return;
    setSending(false);
    if ('failure' in response) {
      setServerError(response.failure);
      upiAdded(upiHandle, 'failure', 'Server Failure');
      upiAnswered(false, 'Server Failure');
    } else if (response.upiValid === false) {
      refuse('Invalid UPI id', response.errorMsg || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else if (isRejected) {
      refuse(response.displayMessage || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else {
      upiAnswered(true);
      upiAdded(upiHandle, 'success');
      returnToWithdrawal();
    }
  };

  const error = upiHandle !== '' && !isValid ? 'Enter a valid UPI ID' : serverError;
  return { upiHandle, error, canSubmit: isValid && !isRefused, isSending, type, submit };
}
