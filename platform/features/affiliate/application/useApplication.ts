import { useEffect, useRef, useState } from 'react';
import { INFLUENCER_STATUS } from '@/platform/core/constants';
import { useProfileStore } from '@/platform/core/store/platformState';
import type { TextInputHandle } from '@/platform/ui/fields/TextInput';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { getCalendarDate, startOfDay } from '../dateRanges';
import {
  type DocumentType,
  fetchPersonalInfo,
  forgetDocuments,
  submitApplication,
  uploadUserDocument,
} from '../influencerActions';
import { dispatch, useAffiliate } from '../useAffiliate';
import { forgetPictures, pickPicture } from './pickPicture';
import { completeSteps, type FormFields, type TextField } from './rules';

const { PENDING, INACTIVE, ACCEPTED } = INFLUENCER_STATUS;

/** One application: what was filled in so far, and what became of it. */
export function useApplication() {
  const [fields, setFields] = useState<FormFields>({});
  const [fileNames, setFileNames] = useState<Partial<Record<DocumentType, string>>>({});
  const [isAccepted, setAccepted] = useState(true);
  const [sending, setSending] = useState<'no' | 'running' | 'taken'>('no');
  const isSending = useRef(false);
  const lines = useRef<Partial<Record<TextField, TextInputHandle | null>>>({});
  const isOpen = useIsOpen();
  const { panImageUrl, bankImageUrl, isLoading, personalInfo } = useAffiliate();
  const { influencerStatus } = useProfileStore();
  // The papers of an earlier application are none of this one's.
  useEffect(() => {
    dispatch(forgetDocuments());
    return () => {
      dispatch(forgetDocuments());
      forgetPictures();
    };
  }, []);

  const isInactive = influencerStatus === INACTIVE;
  useEffect(() => {
    if (isInactive) dispatch(fetchPersonalInfo());
  }, [isInactive]);

  const documents = {
    pan: fileNames.pan ? panImageUrl : '',
    bank: fileNames.bank ? bankImageUrl : '',
  };
  const choosePicture = async (docType: DocumentType) => {
    const picture = await pickPicture((name) => setFileNames((names) => ({ ...names, [docType]: name })));
    if (picture && isOpen.current) dispatch(uploadUserDocument(picture, docType));
  };
  const submit = () => {
    if (isSending.current) return;
    isSending.current = true;
    setSending('running');
    const { panHolderDobEpoch = 0, ...texts } = fields;
    const application = {
      ...texts,
      // The chosen day begins in India, whatever zone the phone is set to.
      panHolderDobEpoch: startOfDay(new Date(panHolderDobEpoch)).getTime(),
      panImageUrl: documents.pan,
      ...(documents.bank && { chequeOrBankStatementCopyUrl: documents.bank }),
    };
    dispatch(
      submitApplication(application, (isTaken) => {
        isSending.current = false;
        if (isOpen.current) setSending(isTaken ? 'taken' : 'no');
      }),
    );
  };
  const isKnown = [PENDING, INACTIVE, ACCEPTED].some((status) => status === influencerStatus);
  return {
    fields,
    setField: <Key extends keyof FormFields>(key: Key, value: FormFields[Key]) =>
      setFields((before) => ({ ...before, [key]: value })),
    holdLine: (key: TextField, line: TextInputHandle | null) => {
      lines.current[key] = line;
    },
    focusLine: (key: TextField) => lines.current[key]?.focus(),
    fileNames,
    documents,
    choosePicture,
    isAccepted,
    setAccepted,
    complete: completeSteps(fields, { hasPanImage: documents.pan !== '', isAccepted }),
    isTouched: Object.keys(fields).length > 0 || Object.keys(fileNames).length > 0,
    isUploading: isLoading,
    isSending: sending === 'running',
    /** The server has it, whatever the next call for the status says. */
    isSubmitted: isKnown || sending === 'taken',
    isInactive,
    activationDate: getCalendarDate(personalInfo.influencer?.activationTimestamp).replace(/^0/, ''),
    submit,
  };
}

export type Application = ReturnType<typeof useApplication>;
