import { useEffect, useRef, useState } from 'react';
import { onKeyboard } from '@/device/keyboard';
import { ACCOUNT_NUMBER_REGEX, IFSC_LENGTH, isIfscValid, NAME_REGEX } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { fitText } from '@/platform/ui/fields/fitText';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { verifyBank } from './calls';
import { bankPageOpened, bankResponseReceived, bankSubmitted } from './events';
import { type Outcome, useVerification } from './useVerification';

export interface BankForm {
  name: string;
  accountNumber: string;
  repeatedNumber: string;
  ifsc: string;
}

const SOMETHING_WENT_WRONG = 'Something went wrong';

/** Whether a field may contain this text. Otherwise the edit is ignored. */
const ACCEPTS: Record<keyof BankForm, (text: string) => boolean> = {
  name: (text) => NAME_REGEX.test(text),
  accountNumber: (text) => ACCOUNT_NUMBER_REGEX.test(text),
  repeatedNumber: (text) => ACCOUNT_NUMBER_REGEX.test(text),
  ifsc: () => true,
};

/** The logic of the screen `BankVerify`: the player enters a bank account and waits for the server's check. */
export function useBankForm(params: ScreenProps<'BankVerify'>['route']['params']) {
  const { name = '', number = '', ifsc = '', isEdit, typed: lastEntries } = params ?? {};
  const [form, setForm] = useState<BankForm>(
    lastEntries ?? { name, accountNumber: number, repeatedNumber: number, ifsc },
  );
  const [failure, setFailure] = useState('');
  /** Whether to show that the two account numbers differ: from when the player stops typing until the numbers match. */
  const [isMismatch, setMismatch] = useState(false);
  const [focusedField, setFocusedField] = useState<keyof BankForm>();
  /** Whether the player is asked to confirm that they want to leave. */
  const [isLeaving, setLeaving] = useState(false);
  /** The account that the next request replaces: the rejected one, or an unconfirmed one that was then corrected. */
  const accountToReplace = useRef(isEdit ? { oldAccountNumber: number, oldIfsc: ifsc } : undefined);
  /** An account that the server may have stored, though no response has arrived. */
  const unconfirmedAccount = useRef<typeof accountToReplace.current>(undefined);
  const whenFocused = useWhenFocused();
  const { accountNumber, repeatedNumber } = form;
  const hasBothNumbers = accountNumber !== '' && repeatedNumber !== '';
  const differs = hasBothNumbers && accountNumber !== repeatedNumber;
  if (isMismatch && !differs) setMismatch(false);
  if (!isMismatch && differs && !focusedField) setMismatch(true);

  const handleOutcome = (outcome: Outcome) => {
    if (outcome.state === 'refused') {
      bankResponseReceived(outcome.response);
      if (outcome.response.isLost) {
        // The server stores an account only once, so the player can safely try again.
        unconfirmedAccount.current = { oldAccountNumber: accountNumber, oldIfsc: form.ifsc };
        showForm();
        return setFailure(SOMETHING_WENT_WRONG);
      }
    }
    whenFocused(() => {
      if (outcome.state === 'verified') return navigate('VERIFICATION_SUCCESS', { message: 'Bank Account Verified!' });
      // If the server has not refused the form, the account is in review or rejected, or its check took too long.
      const refusal =
        outcome.state === 'refused'
          ? { extraRemark: outcome.response.remark || SOMETHING_WENT_WRONG, typedBank: form }
          : undefined;
      navigate('KycUpdate', { documentType: KYC_METHOD_MAPPING.BANK, ...refusal });
    });
  };
  const { progress, verify, showForm } = useVerification(handleOutcome);

  const submit = () => {
    bankSubmitted();
    // If the player has changed the account number since a response got lost, replace the account that the server may
    // have stored. Otherwise the request replaces the same account as before.
    if (unconfirmedAccount.current && unconfirmedAccount.current.oldAccountNumber !== accountNumber)
      accountToReplace.current = unconfirmedAccount.current;
    const replacement = accountToReplace.current && { isEdit: true, ...accountToReplace.current };
    void verify(async () => {
      const response = await verifyBank({ name: form.name, accountNumber, ifsc: form.ifsc, ...replacement });
      // `handleOutcome` tracks refusals.
      if (response.success) bankResponseReceived(response);
      return response;
    });
  };
  const goBack = () => {
    if (progress) return;
    if (Object.values(form).some((text) => text !== '')) setLeaving(true);
    else navigate('KycUpdate');
  };
  useScreenBackKey(goBack);
  useEffect(() => {
    bankPageOpened();
    return onKeyboard({ hidden: () => setFocusedField(undefined) });
  }, []);

  return {
    form,
    isMismatch,
    isMatch: hasBothNumbers && !differs,
    isIfscWrong: form.ifsc !== '' && !isIfscValid(form.ifsc),
    canSubmit: hasBothNumbers && !differs && form.name.trim() !== '' && isIfscValid(form.ifsc),
    failure,
    progress,
    isLeaving,
    stay: () => setLeaving(false),
    typeInto: (field: keyof BankForm) => (text: string) => {
      const newText = field === 'name' ? text : text.replace(/\s/g, '');
      if (!ACCEPTS[field](newText)) return;
      setForm((previous) => ({
        ...previous,
        [field]: field === 'ifsc' ? fitText(newText.toUpperCase(), IFSC_LENGTH, previous.ifsc) : newText,
      }));
      setFailure('');
    },
    /** Props for the two number fields. */
    focusHandlers: (field: keyof BankForm) => ({
      onFocus: () => setFocusedField(field),
      onBlur: () => setFocusedField((focused) => (focused === field ? undefined : focused)),
    }),
    submit,
    goBack,
  };
}
