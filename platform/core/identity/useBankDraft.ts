import { useEffect, useState } from 'react';
import { AsyncStorageProvider, type BankForm } from '../storage';
import { platformState } from '../store/platformState';

const EMPTY: BankForm = { name: '', accountNumber: '', repeatedNumber: '', ifsc: '' };

/**
 * Holds the entries in a form for a bank account. While the form is open, they are also stored on the device: phones may
 * close the app while players look up their account number in the bank's app.
 */
export function useBankDraft(startEntries = EMPTY, { isStored = true } = {}) {
  const [initial] = useState(startEntries);
  const [form, setForm] = useState(initial);
  useEffect(() => {
    if (!isStored) return;
    void AsyncStorageProvider.getBankDraft().then((draft) => {
      if (draft?.userId === platformState().authStore.userId)
        setForm((current) => (current === initial ? draft.form : current));
    });
    return deleteDraft;
  }, [isStored, initial]);
  useEffect(() => {
    const { userId } = platformState().authStore;
    if (isStored && form !== initial) void AsyncStorageProvider.setBankDraft({ userId, savedAt: Date.now(), form });
  }, [isStored, initial, form]);
  return { form, setForm, deleteDraft };
}

const deleteDraft = () => void AsyncStorageProvider.removeBankDraft();
