/*
 * Holds the state of the PAN form and takes it from typing to the server's verdict. `submit`
 * collects the changes that need a confirmation, `answerConfirmation` works through them one at a
 * time, and `send` runs once none is left. `useVerification` then reports an outcome to
 * `handleOutcome`, which either returns to the form with a reason or navigates away. What was read
 * from the card stays unchanged as the baseline for finding edits.
 */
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
const REJECTED = 'These details could not be verified. Please compare them with your PAN card.';

/** For `PanDetails`: the player corrects what was read from their PAN card, and waits for the server's check. */
export function usePanForm({ panData, reasonCode, extractSuccess }: ScreenProps<'PanDetails'>['route']['params']) {
  // Computed once and kept without a setter, so edits are compared with the same values for as
  // long as the screen is mounted.
  const [fromCard] = useState(() => formFrom(panData));
  const [form, setForm] = useState(fromCard);
  const [fieldsToConfirm, setFieldsToConfirm] = useState<ConfirmedField[]>([]);
  /** Whether the player is asked to confirm that they want to leave. */
  const [isLeaving, setLeaving] = useState(false);
  /** Why the last attempt has failed. Stays visible while the player corrects the details. */
  const [failure, setFailure] = useState('');
  const whenFocused = useWhenFocused();
  const edited = editedFields(form, fromCard);

  const handleOutcome = (outcome: Outcome) => {
    // A refusal is tracked here, because a lost response never gets past the `await` in `send`.
    if (outcome.state === 'refused') panResponseReceived(outcome.response);
    else panVerdictReceived(outcome.state);
    // The same upload can be checked again, with the same details if the response got lost, or with corrected ones.
    if (outcome.state === 'refused') return showFailure(outcome.response.remark || SOMETHING_WENT_WRONG);
    if (outcome.state === 'rejected') return showFailure(outcome.remark || REJECTED);
    // Only "verified", "in review" and "too late" get here. The last two both lead to the KYC
    // page.
    whenFocused(() => {
      if (outcome.state === 'verified') return navigate('VERIFICATION_SUCCESS', { message: 'PAN Card Verified!' });
      navigate('KycUpdate', { documentType: KYC_METHOD_MAPPING.PAN });
    });
  };
  const { progress, verify, showForm } = useVerification(handleOutcome);
  const showFailure = (reason: string) => {
    // `progress` stays set after an outcome, so without this call the form would not return and
    // `goBack` would keep ignoring the player.
    showForm();
    setFailure(reason);
  };

  const typeInto = (field: keyof PanForm) => (text: string) => {
    if (field === 'name' && !isNameEditAllowed(text, form.name)) return;
    // Spaces are removed before the text is fitted, so a pasted "abcpe 1234f" becomes "ABCPE1234F"
    // and its space doesn't count towards the length.
    const newValue = (previous: string) =>
      field === 'documentNumber' ? fitText(text.replace(/\s/g, '').toUpperCase(), PAN_NUMBER_LENGTH, previous) : text;
    setForm((previous) => ({ ...previous, [field]: newValue(previous[field]) }));
  };
  const send = () => {
    setFailure('');
    void verify(async () => {
      // Trims only the copy that is sent. Trimming while typing would remove the space before the
      // player can start the next word.
      const details = { ...form, name: form.name.trim() };
      const response = await verifyPan({ taskId: panData?.taskId, ...details, isEdited: edited.length > 0 });
      // `handleOutcome` tracks refusals.
      if (response.success) panResponseReceived(response);
      return response;
    });
  };
  // With two fields, the first "Confirm" leaves one, and the second leaves an empty list, which
  // sends the form.
  const confirmOrSend = (fields: ConfirmedField[]) => {
    setFieldsToConfirm(fields);
    if (fields[0]) confirmationShown(fields[0]);
    else send();
  };
  const submit = () => {
    panSubmitted(edited);
    confirmOrSend(changesToConfirm(form, fromCard));
  };
  // "Edit" drops the remaining questions too. The next `submit` builds the list again from the
  // corrected form.
  const answerConfirmation = (button: 'Edit' | 'Confirm') => {
    const [field, ...others] = fieldsToConfirm;
    if (field) confirmationPressed(field, button);
    if (button === 'Confirm') confirmOrSend(others);
    else setFieldsToConfirm([]);
  };
  const goBack = () => {
    // While `progress` is set, going back does nothing, so the player can't leave during a check.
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
