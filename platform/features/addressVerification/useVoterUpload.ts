import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type PickedFile, pickDocument, pickImage } from '@/device/pickers';
import { scalePicture } from '@/device/scalePicture';
import { navigate } from '@/platform/core/navigation';
import { addressRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { isBannedState } from '@/platform/core/utils/statuses';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { type Extraction, uploadAndExtractVoterIdDetails } from './calls';
import * as events from './events';
import { fileProblem, isPicture } from './voterFiles';

export type Side = 'front' | 'back';
export type PickSource = 'takePhoto' | 'imageGallery' | 'file';

const DOCUMENTS = ['application/pdf', 'application/msword', 'image/*'];
const PICKERS = {
  takePhoto: () => pickImage('camera'),
  imageGallery: () => pickImage('library'),
  file: () => pickDocument(DOCUMENTS),
};

/** Both sides of a voter ID, from the choice of the files to what the server has read. */
export function useVoterUpload({ navigation, route }: ScreenProps<'VoterIdVerification'>) {
  const { state, allEventParams, mission, updatedKycFlow } = route.params;
  const [files, setFiles] = useState<Partial<Record<Side, PickedFile>>>({});
  const [error, setError] = useState('');
  /** The side whose file is being chosen or made ready. */
  const [preparing, setPreparing] = useState<Side>();
  const [isSending, setSending] = useState(false);
  const isPicking = useRef(false);
  const isOpen = useIsOpen();
  const report = useEffectEvent(() => events.voterPageOpened(allEventParams));
  useEffect(() => report(), []);

  const factsOf = (side: Side): events.UploadFacts => {
    const uploadType = files[side] ? (error ? 'reAttempt' : 'reUpload') : 'upload';
    return { allEventParams, side, uploadType };
  };

  const take = async (side: Side, file: PickedFile) => {
    const problem = fileProblem(file);
    if (problem) {
      setError(problem.text);
      if (problem.isTooLarge) events.fileTooLarge(problem.text);
      return;
    }
    setError('');
    setPreparing(side);
    // What cannot be scaled is sent as it is.
    const ready = isPicture(file) ? await scalePicture(file).catch(() => file) : file;
    setPreparing(undefined);
    setFiles((others) => ({ ...others, [side]: ready }));
    events.fileTaken(allEventParams);
  };

  /** Answers whether a file was chosen. */
  const pick = async (side: Side, source: PickSource): Promise<boolean> => {
    if (isPicking.current) return false;
    isPicking.current = true;
    events.uploadOptionPressed(source, factsOf(side));
    try {
      const picked = await PICKERS[source]();
      if (picked.state !== 'picked' || !isOpen.current) return false;
      void take(side, picked.file);
      return true;
    } catch (failure) {
      events.fileTaken(allEventParams, String(failure));
      return false;
    } finally {
      isPicking.current = false;
    }
  };

  const goOn = ({ reading = {}, isStateMismatch = false }: Extraction) => {
    const isBanned = isBannedState(reading.state ?? '');
    const road = { mission, updatedKycFlow };
    if (!isBanned && !isStateMismatch) {
      const details = { ...reading, ...road, selectedState: state, allEventParams };
      navigate(addressRoutes.VERIFY_VOTER_DETAILS.mobileRoute, details);
      return isBanned;
    }
    const { name, voterId, state: extractedState } = reading;
    navigate(addressRoutes.ADDRESS_VERIFICATION_STATUS.mobileRoute, {
      ...road,
      ...(isBanned ? { isBannedState: true } : { isStateMisMatch: true }),
      fromVoterScreen: true,
      name,
      voterId,
      extractedState,
      selectedState: state,
      verifyVoterIdParams: {
        ...reading,
        ...road,
        selectedState: extractedState,
        allEventParams: { ...allEventParams, state: extractedState },
      },
    });
    return isBanned;
  };

  const send = async () => {
    const { front, back } = files;
    if (!front || !back || isSending) return;
    setError('');
    setSending(true);
    events.cardSent(allEventParams);
    const extraction = await uploadAndExtractVoterIdDetails(front, back, state);
    if (!isOpen.current) return;
    setSending(false);
    // A card on which no state was found cannot be judged.
    const isRead = extraction.success && Boolean(extraction.reading?.state);
    const failure = extraction.message || (isRead ? '' : languagesJson.getValue('KYCNew', 'uploadFailed'));
    if (failure) {
      setError(failure);
      events.cardRead(false, allEventParams, failure);
      return;
    }
    if (!navigation.isFocused()) return;
    const isBanned = goOn(extraction);
    events.cardRead(extraction.isStateMismatch ?? false, allEventParams);
    events.stateRead(isBanned);
  };

  return { files, error, preparing, isSending, factsOf, pick, send };
}
