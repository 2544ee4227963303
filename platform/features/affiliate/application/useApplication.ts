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
import { userDocumentRefused } from '../influencerResults';
import { dispatch, useAffiliate } from '../useAffiliate';
import { deletePickedPictures, pickPicture } from './pickPicture';
import { type FormFields, stepCompletion, type TextFieldName } from './rules';

const { PENDING, INACTIVE, ACCEPTED } = INFLUENCER_STATUS;

/** The state of an application for the affiliate programme. Documents are uploaded as soon as they are chosen. */
export function useApplication() {
  const [fields, setFields] = useState<FormFields>({});
  const [fileNames, setFileNames] = useState<Partial<Record<DocumentType, string>>>({});
  const [hasAcceptedTerms, setAcceptedTerms] = useState(true);
  const [submission, setSubmission] = useState<'none' | 'sending' | 'accepted'>('none');
  // Blocks a second tap at once, before the screen has rendered `submission`.
  const isSending = useRef(false);
  const inputs = useRef<Partial<Record<TextFieldName, TextInputHandle | null>>>({});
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

  // Approved, but the affiliate starts to earn only at the activation date.
  const isInactive = influencerStatus === INACTIVE;
  useEffect(() => {
    if (isInactive) dispatch(fetchPersonalInfo());
  }, [isInactive]);

  // The upload of an earlier application may finish only now. So ignore the store until a file is chosen here.
  const documentUrls = {
    pan: fileNames.pan ? panImageUrl : '',
    bank: fileNames.bank ? bankImageUrl : '',
  };
  const choosePicture = async (docType: DocumentType) => {
    if (isSending.current) return;
    const picture = await pickPicture(`affiliate ${docType}`, (name) => {
      setFileNames((names) => ({ ...names, [docType]: name }));
      // The picture that was uploaded before no longer counts, even if this file turns out not to be a picture.
      dispatch(userDocumentRefused(docType));
    });
    if (picture && isMounted.current) dispatch(uploadUserDocument(picture, docType));
  };
  const submit = () => {
    if (isSending.current) return;
    isSending.current = true;
    setSubmission('sending');
    const { panHolderDobEpoch = 0, ...texts } = fields;
    const application = {
      ...texts,
      // The start of the chosen day in India, whatever the device's time zone.
      panHolderDobEpoch: startOfDay(new Date(panHolderDobEpoch)).getTime(),
      panImageUrl: documentUrls.pan,
      ...(documentUrls.bank && { chequeOrBankStatementCopyUrl: documentUrls.bank }),
    };
    dispatch(
      submitApplication(application, (wasAccepted) => {
        isSending.current = false;
        if (isMounted.current) setSubmission(wasAccepted ? 'accepted' : 'none');
      }),
    );
  };
  const hasApplied = [PENDING, INACTIVE, ACCEPTED].some((status) => status === influencerStatus);
  return {
    fields,
    setField: <Key extends keyof FormFields>(key: Key, value: FormFields[Key]) => {
      if (!isSending.current) setFields((previous) => ({ ...previous, [key]: value }));
    },
    registerInput: (key: TextFieldName, input: TextInputHandle | null) => {
      inputs.current[key] = input;
    },
    focusInput: (key: TextFieldName) => inputs.current[key]?.focus(),
    fileNames,
    documentUrls,
    choosePicture,
    hasAcceptedTerms,
    setAcceptedTerms: (isAccepted: boolean) => {
      if (!isSending.current) setAcceptedTerms(isAccepted);
    },
    isStepComplete: stepCompletion(fields, { hasPanImage: documentUrls.pan !== '', hasAcceptedTerms }),
    hasInput: Object.keys(fields).length > 0 || Object.keys(fileNames).length > 0,
    // Of the form's requests, only uploads set `isLoading`, perhaps one of an earlier application.
    isUploading: isLoading && Object.keys(fileNames).length > 0,
    isSending: submission === 'sending',
    /** Now or earlier. After a submission, the status in the store may not be up to date yet. */
    isSubmitted: hasApplied || submission === 'accepted',
    isInactive,
    activationDate: getCalendarDate(personalInfo.influencer?.activationTimestamp).replace(/^0/, ''),
    submit,
  };
}

export type Application = ReturnType<typeof useApplication>;
