import { useState } from 'react';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { isValidUpi } from '@/platform/core/utils/isValidUpi';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { verifyUPIKyc } from './calls';
import { upiAdded, upiAnswered } from './events';
import { lookAtAccountsAgain, returnToWithdrawal } from './returnToWithdrawal';

/** A new UPI ID, from the first letter to what the server makes of it. */
export function useUpiForm() {
  const [upiHandle, setUpiHandle] = useState('');
  const [serverError, setServerError] = useState('');
  /** The same ID would be refused again. */
  const [isRefused, setRefused] = useState(false);
  const [isSending, setSending] = useState(false);
  const isOpen = useIsOpen();
  const isValid = isValidUpi(upiHandle);

  const type = (text: string) => {
    // What is answered must be about what stands here.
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
    const answer = await verifyUPIKyc(upiHandle);
    // A rejected one is listed as well.
    const isRejected = 'status' in answer && answer.status === KYC_STATUS_CODE.REJECTED;
    if ('failure' in answer || isRejected || !isOpen.current) lookAtAccountsAgain();
    if (!isOpen.current) return;
    setSending(false);
    if ('failure' in answer) {
      setServerError(answer.failure);
      upiAdded(upiHandle, 'failure', 'Server Failure');
      upiAnswered(false, 'Server Failure');
    } else if (answer.upiValid === false) {
      refuse('Invalid UPI id', answer.errorMsg || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else if (isRejected) {
      refuse(answer.displayMessage || languagesJson.getValue('addCash', 'upiIdErrorMsg'));
    } else {
      upiAnswered(true);
      upiAdded(upiHandle, 'success');
      returnToWithdrawal();
    }
  };

  const error = upiHandle !== '' && !isValid ? 'Enter a valid UPI ID' : serverError;
  return { upiHandle, error, canSubmit: isValid && !isRefused, isSending, type, submit };
}
