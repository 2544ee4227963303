import { useState } from 'react';
import { NAME_REGEX } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { fitText } from '@/platform/ui/fields/fitText';
import { useInFront } from '@/platform/ui/useInFront';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { verifyPan } from './calls';
import {
  type ConfirmedField,
  confirmationPressed,
  confirmationShown,
  panAnswered,
  panDecided,
  panSubmitted,
} from './events';
import {
  editedFields,
  formFrom,
  isReadInPart,
  PAN_NUMBER_LENGTH,
  type PanForm,
  panFormState,
  toConfirm,
} from './panForm';
import { type Outcome, useVerification } from './useVerification';

const SOMETHING_WENT_WRONG = 'Something went wrong';

/** The details of a PAN card, from the reading to the verdict. */
export function usePanForm({ panData, reasonCode, extractSuccess }: ScreenProps<'PanDetails'>['route']['params']) {
  const [read] = useState(() => formFrom(panData));
  const [form, setForm] = useState(read);
  const [toAsk, setToAsk] = useState<ConfirmedField[]>([]);
  const [isLeaving, setLeaving] = useState(false);
  const [failure, setFailure] = useState('');
  const inFront = useInFront();
  const edited = editedFields(form, read);

  const end = (outcome: Outcome) => {
    if (outcome.state === 'refused') {
      panAnswered(outcome.answer);
      if (outcome.answer.isLost) {
        // The same task gets the same answer: it can safely be sent again.
        showForm();
        return setFailure(SOMETHING_WENT_WRONG);
      }
    } else panDecided(outcome.state);
    inFront(() => {
      if (outcome.state === 'verified') return navigate('VERIFICATION_SUCCESS', { message: 'PAN Card Verified!' });
      const extraRemark = outcome.state === 'refused' ? outcome.answer.remark || SOMETHING_WENT_WRONG : undefined;
      navigate('KycUpdate', { documentType: KYC_METHOD_MAPPING.PAN, extraRemark });
    });
  };
  const { progress, verify, showForm } = useVerification(end);

  const typeInto = (field: keyof PanForm) => (text: string) => {
    if (field === 'name' && !NAME_REGEX.test(text)) return;
    const typed = (last: string) =>
      field === 'documentNumber' ? fitText(text.replace(/\s/g, '').toUpperCase(), PAN_NUMBER_LENGTH, last) : text;
    setForm((last) => ({ ...last, [field]: typed(last[field]) }));
    setFailure('');
  };
  const send = () =>
    verify(async () => {
      const details = { ...form, name: form.name.trim() };
      const answer = await verifyPan({ taskId: panData?.taskId, ...details, isEdited: edited.length > 0 });
      if (answer.success) panAnswered(answer);
      return answer;
    });
  const askNext = (fields: ConfirmedField[]) => {
    setToAsk(fields);
    if (fields[0]) confirmationShown(fields[0]);
    else void send();
  };
  const press = () => {
    panSubmitted(edited);
    askNext(toConfirm(form, read));
  };
  const answerQuestion = (cta: 'Edit' | 'Confirm') => {
    const [field, ...others] = toAsk;
    if (field) confirmationPressed(field, cta);
    if (cta === 'Confirm') askNext(others);
    else setToAsk([]);
  };
  const goBack = () => {
    if (progress) return;
    if (edited.length > 0) setLeaving(true);
    else navigate('KycUpdate');
  };
  useScreenBackKey(goBack);

  return {
    form,
    ...panFormState(form, read, reasonCode),
    isReadInPart: isReadInPart(read, extractSuccess),
    failure,
    /** What is to be confirmed now. */
    question: toAsk[0],
    progress,
    isLeaving,
    stay: () => setLeaving(false),
    typeInto,
    press,
    answerQuestion,
    goBack,
  };
}
