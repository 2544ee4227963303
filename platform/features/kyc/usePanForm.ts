import { useState } from 'react';
import { NAME_REGEX } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { fitText } from '@/platform/ui/fields/fitText';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';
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
  changesToConfirm,
  editedFields,
  formFrom,
  isPartlyRead,
  PAN_NUMBER_LENGTH,
  type PanForm,
  panFormState,
} from './panForm';
import { type Outcome, useVerification } from './useVerification';

const SOMETHING_WENT_WRONG = 'Something went wrong';

/** Manages the details of a PAN card, from the reading to the verdict. */
export function usePanForm({ panData, reasonCode, extractSuccess }: ScreenProps<'PanDetails'>['route']['params']) {
  const [read] = useState(() => formFrom(panData));
  const [form, setForm] = useState(read);
  const [toConfirm, setToConfirm] = useState<ConfirmedField[]>([]);
  const [isLeaving, setLeaving] = useState(false);
  const [failure, setFailure] = useState('');
  const whenFocused = useWhenFocused();
  const edited = editedFields(form, read);

  const end = (outcome: Outcome) => {
    if (outcome.state === 'refused') {
      panAnswered(outcome.answer);
      if (outcome.answer.isLost) {
        // The same task gets the same response, so the request can safely be repeated.
        showForm();
        return setFailure(SOMETHING_WENT_WRONG);
      }
    } else panDecided(outcome.state);
    whenFocused(() => {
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
  const confirmNext = (fields: ConfirmedField[]) => {
    setToConfirm(fields);
    if (fields[0]) confirmationShown(fields[0]);
    else void send();
  };
  const press = () => {
    panSubmitted(edited);
    confirmNext(changesToConfirm(form, read));
  };
  const answerQuestion = (cta: 'Edit' | 'Confirm') => {
    const [field, ...others] = toConfirm;
    if (field) confirmationPressed(field, cta);
    if (cta === 'Confirm') confirmNext(others);
    else setToConfirm([]);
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
    isPartlyRead: isPartlyRead(read, extractSuccess),
    failure,
    /** The field that the player has to confirm now. */
    question: toConfirm[0],
    progress,
    isLeaving,
    stay: () => setLeaving(false),
    typeInto,
    press,
    answerQuestion,
    goBack,
  };
}
