import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { onKeyboard } from '@/device/keyboard';
import { ACCOUNT_NUMBER_REGEX, IFSC_LENGTH, isIfscValid, NAME_REGEX } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { fitText } from '@/platform/ui/fields/fitText';
import { useInFront } from '@/platform/ui/useInFront';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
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

/** An edit that breaks the rule of its field changes nothing. */
const ACCEPTED: Record<keyof BankForm, (text: string) => boolean> = {
  name: (text) => NAME_REGEX.test(text),
  accountNumber: (text) => ACCOUNT_NUMBER_REGEX.test(text),
  again: (text) => ACCOUNT_NUMBER_REGEX.test(text),
  ifsc: () => true,
};

/** A bank account, from the first letter to the verdict. */
export function useBankForm(params: ScreenProps<'BankVerify'>['route']['params']) {
  const { name = '', number = '', ifsc = '', isEdit, typed: refused } = params ?? {};
  const [form, setForm] = useState<BankForm>(refused ?? { name, accountNumber: number, again: number, ifsc });
  const [failure, setFailure] = useState('');
  const [isMismatch, setMismatch] = useState(false);
  /** The number field that is being filled in: nobody is told of a mistake while typing. */
  const [typed, setTyped] = useState<keyof BankForm>();
  const [isLeaving, setLeaving] = useState(false);
  /** What the next request takes the place of: the account that was rejected, or one whose answer was lost. */
  const replaced = useRef(isEdit ? { oldAccountNumber: number, oldIfsc: ifsc } : undefined);
  const lost = useRef<typeof replaced.current>(undefined);
  const inFront = useInFront();
  const { accountNumber, again } = form;
  const isFilled = accountNumber !== '' && again !== '';
  const differs = isFilled && accountNumber !== again;
  if (isMismatch && !differs) setMismatch(false);
  if (!isMismatch && differs && !typed) setMismatch(true);

  const end = (outcome: Outcome) => {
    if (outcome.state === 'refused') {
      bankAnswered(outcome.answer);
      if (outcome.answer.isLost) {
        // An account is only kept once: it can safely be sent again.
        lost.current = { oldAccountNumber: accountNumber, oldIfsc: form.ifsc };
        showForm();
        return setFailure(SOMETHING_WENT_WRONG);
      }
    }
    inFront(() => {
      if (outcome.state === 'verified') return navigate('VERIFICATION_SUCCESS', { message: 'Bank Account Verified!' });
      const refusal =
        outcome.state === 'refused'
          ? { extraRemark: outcome.answer.remark || SOMETHING_WENT_WRONG, typedBank: form }
          : undefined;
      navigate('KycUpdate', { documentType: KYC_METHOD_MAPPING.BANK, ...refusal });
    });
  };
  const { progress, verify, showForm } = useVerification(end);

  const submit = () => {
    bankSubmitted();
    // The same one sent again still takes the place of the one before.
    if (lost.current && lost.current.oldAccountNumber !== accountNumber) replaced.current = lost.current;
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
  const tellOpened = useEffectEvent(bankPageOpened);
  useEffect(() => {
    tellOpened();
    return onKeyboard({ hidden: () => setTyped(undefined) });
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
    /** For the two number fields. */
    typing: (field: keyof BankForm) => ({
      onFocus: () => setTyped(field),
      onBlur: () => setTyped((last) => (last === field ? undefined : last)),
    }),
    submit,
    goBack,
  };
}
