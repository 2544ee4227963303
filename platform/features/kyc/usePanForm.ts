import { useState } from 'react';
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
  panResponseReceived,
  panSubmitted,
  panVerdictReceived,
} from './events';
import {
  changesToConfirm,
  editedFields,
  formFrom,
  isNameEditAllowed,
  isPartlyRead,
  PAN_NUMBER_LENGTH,
  type PanForm,
  panFormState,
} from './panForm';
import { type Outcome, useVerification } from './useVerification';

const SOMETHING_WENT_WRONG = 'Something went wrong';

/** For `PanDetails`: the player corrects what was read from their PAN card, and waits for the server's check. */
export function usePanForm({ panData, reasonCode, extractSuccess }: ScreenProps<'PanDetails'>['route']['params']) {
  const [fromCard] = useState(() => formFrom(panData));
  const [form, setForm] = useState(fromCard);
  const [fieldsToConfirm, setFieldsToConfirm] = useState<ConfirmedField[]>([]);
  /** Whether the player is asked to confirm that they want to leave. */
  const [isLeaving, setLeaving] = useState(false);
  const [failure, setFailure] = useState('');
  const whenFocused = useWhenFocused();
  const edited = editedFields(form, fromCard);

  const handleOutcome = (outcome: Outcome) => {
    if (outcome.state === 'refused') {
      panResponseReceived(outcome.response);
      if (outcome.response.isLost) {
        // The server answers a repeated request with the first response, so the player can safely try again.
        showForm();
        return setFailure(SOMETHING_WENT_WRONG);
      }
    } else panVerdictReceived(outcome.state);
    whenFocused(() => {
      if (outcome.state === 'verified') return navigate('VERIFICATION_SUCCESS', { message: 'PAN Card Verified!' });
      const extraRemark = outcome.state === 'refused' ? outcome.response.remark || SOMETHING_WENT_WRONG : undefined;
      navigate('KycUpdate', { documentType: KYC_METHOD_MAPPING.PAN, extraRemark });
    });
  };
  const { progress, verify, showForm } = useVerification(handleOutcome);

  const typeInto = (field: keyof PanForm) => (text: string) => {
    if (field === 'name' && !isNameEditAllowed(text, form.name)) return;
    const newValue = (previous: string) =>
      field === 'documentNumber' ? fitText(text.replace(/\s/g, '').toUpperCase(), PAN_NUMBER_LENGTH, previous) : text;
    setForm((previous) => ({ ...previous, [field]: newValue(previous[field]) }));
    setFailure('');
  };
  const send = () =>
    verify(async () => {
      const details = { ...form, name: form.name.trim() };
      const response = await verifyPan({ taskId: panData?.taskId, ...details, isEdited: edited.length > 0 });
      // `handleOutcome` tracks refusals.
      if (response.success) panResponseReceived(response);
      return response;
    });
  const confirmOrSend = (fields: ConfirmedField[]) => {
    setFieldsToConfirm(fields);
    if (fields[0]) confirmationShown(fields[0]);
    else void send();
  };
  const submit = () => {
    panSubmitted(edited);
    confirmOrSend(changesToConfirm(form, fromCard));
  };
  const answerConfirmation = (button: 'Edit' | 'Confirm') => {
    const [field, ...others] = fieldsToConfirm;
    if (field) confirmationPressed(field, button);
    if (button === 'Confirm') confirmOrSend(others);
    else setFieldsToConfirm([]);
  };
  const goBack = () => {
    if (progress) return;
    if (edited.length > 0) setLeaving(true);
    else navigate('KycUpdate');
  };
  useScreenBackKey(goBack);

  return {
    form,
    ...panFormState(form, fromCard, reasonCode),
    isPartlyRead: isPartlyRead(fromCard, extractSuccess),
    failure,
    /** The field that the player has to confirm now. */
    fieldToConfirm: fieldsToConfirm[0],
    progress,
    isLeaving,
    stay: () => setLeaving(false),
    typeInto,
    submit,
    answerConfirmation,
    goBack,
  };
}
