import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { onKeyboard } from '@/device/keyboard';
import { ACCOUNT_NUMBER_REGEX, IFSC_LENGTH, isIfscValid, NAME_REGEX } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { fitText } from '@/platform/ui/fields/fitText';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
import { verifyBank } from './calls';
import { bankAnswered, bankPageOpened, bankSubmitted } from './events';
import { type Outcome, useVerification } from './useVerification';

export interface BankForm {
  name: string;
  accountNumber: string;
  again: string;
  ifsc: string;
}

const SOMETHING_WENT_WRONG = 'Something went wrong';

/** Whether a field accepts an edit. Edits that it rejects are ignored. */
const ACCEPTED: Record<keyof BankForm, (text: string) => boolean> = {
  name: (text) => NAME_REGEX.test(text),
  accountNumber: (text) => ACCOUNT_NUMBER_REGEX.test(text),
  again: (text) => ACCOUNT_NUMBER_REGEX.test(text),
  ifsc: () => true,
};

/** Manages the bank account form, from the first letter to the verdict. */
export function useBankForm(params: ScreenProps<'BankVerify'>['route']['params']) {
  const { name = '', number = '', ifsc = '', isEdit, typed: rejected } = params ?? {};
  const [form, setForm] = useState<BankForm>(rejected ?? { name, accountNumber: number, again: number, ifsc });
  const [failure, setFailure] = useState('');
  const [isMismatch, setMismatch] = useState(false);
  /** The number field that has the focus. A mismatch is not shown while typing. */
  const [focusedField, setFocusedField] = useState<keyof BankForm>();
  const [isLeaving, setLeaving] = useState(false);
  /** The account that the next request replaces: a rejected one, or one whose response got lost. */
  const replaced = useRef(isEdit ? { oldAccountNumber: number, oldIfsc: ifsc } : undefined);
  const unconfirmed = useRef<typeof replaced.current>(undefined);
  const whenFocused = useWhenFocused();
  const { accountNumber, again } = form;
  const isFilled = accountNumber !== '' && again !== '';
  const differs = isFilled && accountNumber !== again;
  if (isMismatch && !differs) setMismatch(false);
  if (!isMismatch && differs && !focusedField) setMismatch(true);

  const end = (outcome: Outcome) => {
    if (outcome.state === 'refused') {
      bankAnswered(outcome.answer);
      if (outcome.answer.isLost) {
        // The server stores an account only once, so the request can safely be repeated.
        unconfirmed.current = { oldAccountNumber: accountNumber, oldIfsc: form.ifsc };
        showForm();
        return setFailure(SOMETHING_WENT_WRONG);
      }
    }
    whenFocused(() => {
      if (outcome.state === 'verified') return navigate('VERIFICATION_SUCCESS', { message: 'Bank Account Verified!' });
      const errorParams =
        outcome.state === 'refused'
          ? { extraRemark: outcome.answer.remark || SOMETHING_WENT_WRONG, typedBank: form }
          : undefined;
      navigate('KycUpdate', { documentType: KYC_METHOD_MAPPING.BANK, ...errorParams });
    });
  };
  const { progress, verify, showForm } = useVerification(end);

  const submit = () => {
    bankSubmitted();
    // Sending the same account again still replaces the earlier one.
    if (unconfirmed.current && unconfirmed.current.oldAccountNumber !== accountNumber)
      replaced.current = unconfirmed.current;
    const old = replaced.current && { isEdit: true, ...replaced.current };
    void verify(async () => {
      const answer = await verifyBank({ name: form.name, accountNumber, ifsc: form.ifsc, ...old });
      if (answer.success) bankAnswered(answer);
      return answer;
    });
  };
  const goBack = () => {
    if (progress) return;
    if (Object.values(form).some((text) => text !== '')) setLeaving(true);
    else navigate('KycUpdate');
  };
  useScreenBackKey(goBack);
  const trackOpened = useEffectEvent(bankPageOpened);
  useEffect(() => {
    trackOpened();
    return onKeyboard({ hidden: () => setFocusedField(undefined) });
  }, []);

  return {
    form,
    isMismatch,
    isMatch: isFilled && !differs,
    isIfscWrong: form.ifsc !== '' && !isIfscValid(form.ifsc),
    canSubmit: isFilled && !differs && form.name.trim() !== '' && isIfscValid(form.ifsc),
    failure,
    progress,
    isLeaving,
    stay: () => setLeaving(false),
    typeInto: (field: keyof BankForm) => (text: string) => {
      const typed = field === 'name' ? text : text.replace(/\s/g, '');
      if (!ACCEPTED[field](typed)) return;
      setForm((last) => ({
        ...last,
        [field]: field === 'ifsc' ? fitText(typed.toUpperCase(), IFSC_LENGTH, last.ifsc) : typed,
      }));
      setFailure('');
    },
    /** Focus handlers for the two number fields. */
    typing: (field: keyof BankForm) => ({
      onFocus: () => setFocusedField(field),
      onBlur: () => setFocusedField((last) => (last === field ? undefined : last)),
    }),
    submit,
    goBack,
  };
}
