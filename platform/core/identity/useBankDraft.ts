import { useEffect, useState } from 'react';
import { AsyncStorageProvider, type BankForm } from '../storage';
import { platformState } from '../store/platformState';

const EMPTY: BankForm = { name: '', accountNumber: '', repeatedNumber: '', ifsc: '' };

/**
 * Holds the entries in a form for a bank account. While the form is open, they are also stored on the device: phones
 * may close the app while players look up their account number in the bank's app. `adapt` changes stored entries that
 * this form does not accept, because the other form for a bank account has other rules.
 */
export function useBankDraft(startEntries = EMPTY, { isStored = true, adapt = asTyped } = {}) {
  const [initial] = useState(startEntries);
  const [form, setForm] = useState(initial);
  useEffect(() => {
    if (!isStored) return;
    void AsyncStorageProvider.getBankDraft().then((draft) => {
      if (draft?.userId === platformState().authStore.userId)
        setForm((current) => (current === initial ? adapt(draft.form) : current));
    });
    return deleteDraft;
  }, [isStored, initial, adapt]);
  useEffect(() => {
    const { userId } = platformState().authStore;
    if (isStored && form !== initial) void AsyncStorageProvider.setBankDraft({ userId, savedAt: Date.now(), form });
  }, [isStored, initial, form]);
  return { form, setForm, deleteDraft };
}

const asTyped = (form: BankForm) => form;
const deleteDraft = () => void AsyncStorageProvider.removeBankDraft();
