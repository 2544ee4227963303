import { useEffect, useRef, useState } from 'react';
import { INFLUENCER_STATUS } from '@/platform/core/constants';
import { useProfileStore } from '@/platform/core/store/platformState';
import type { TextInputHandle } from '@/platform/ui/fields/TextInput';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { getCalendarDate, startOfDay } from '../dateRanges';
import {
  clearDocuments,
  type DocumentType,
  fetchPersonalInfo,
  submitApplication,
  uploadUserDocument,
} from '../influencerActions';
import { dispatch, useAffiliate } from '../useAffiliate';
import { deletePickedPictures, pickPicture } from './pickPicture';
import { type FormFields, stepCompletion, type TextField } from './rules';

const { PENDING, INACTIVE, ACCEPTED } = INFLUENCER_STATUS;

/** Holds the state of one application: its fields, its documents, and whether it was submitted. */
export function useApplication() {
  const [fields, setFields] = useState<FormFields>({});
  const [fileNames, setFileNames] = useState<Partial<Record<DocumentType, string>>>({});
  const [isAccepted, setAccepted] = useState(true);
  const [sending, setSending] = useState<'no' | 'running' | 'taken'>('no');
  const isSending = useRef(false);
  const inputs = useRef<Partial<Record<TextField, TextInputHandle | null>>>({});
  const isMounted = useIsMounted();
  const { panImageUrl, bankImageUrl, isLoading, personalInfo } = useAffiliate();
  const { influencerStatus } = useProfileStore();
  // Documents from an earlier application must not end up in this one.
  useEffect(() => {
    dispatch(clearDocuments());
    return () => {
      dispatch(clearDocuments());
      deletePickedPictures();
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
    const picture = await pickPicture(`affiliate ${docType}`, (name) =>
      setFileNames((names) => ({ ...names, [docType]: name })),
    );
    if (picture && isMounted.current) dispatch(uploadUserDocument(picture, docType));
  };
  const submit = () => {
    if (isSending.current) return;
    isSending.current = true;
    setSending('running');
    const { panHolderDobEpoch = 0, ...texts } = fields;
    const application = {
      ...texts,
      // The start of the chosen day in India, whatever the device's time zone.
      panHolderDobEpoch: startOfDay(new Date(panHolderDobEpoch)).getTime(),
      panImageUrl: documents.pan,
      ...(documents.bank && { chequeOrBankStatementCopyUrl: documents.bank }),
    };
    dispatch(
      submitApplication(application, (wasAccepted) => {
        isSending.current = false;
        if (isMounted.current) setSending(wasAccepted ? 'taken' : 'no');
      }),
    );
  };
  const hasApplied = [PENDING, INACTIVE, ACCEPTED].some((status) => status === influencerStatus);
  return {
    fields,
    setField: <Key extends keyof FormFields>(key: Key, value: FormFields[Key]) =>
      setFields((previous) => ({ ...previous, [key]: value })),
    holdLine: (key: TextField, line: TextInputHandle | null) => {
      inputs.current[key] = line;
    },
    focusLine: (key: TextField) => inputs.current[key]?.focus(),
    fileNames,
    documents,
    choosePicture,
    isAccepted,
    setAccepted,
    complete: stepCompletion(fields, { hasPanImage: documents.pan !== '', isAccepted }),
    isTouched: Object.keys(fields).length > 0 || Object.keys(fileNames).length > 0,
    isUploading: isLoading,
    isSending: sending === 'running',
    /** The server has accepted it, whatever the next status call returns. */
    isSubmitted: hasApplied || sending === 'taken',
    isInactive,
    activationDate: getCalendarDate(personalInfo.influencer?.activationTimestamp).replace(/^0/, ''),
    submit,
  };
}

export type Application = ReturnType<typeof useApplication>;
