import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { onConnectionReturn } from '@/device/connectionReturn';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { useOnReconnect } from '@/platform/core/events/useOnReconnect';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { deletePickedDocuments } from '@/platform/core/identity/documentPickers';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { kycPageClosed } from '@/platform/core/identity/kycVisits';
import { refreshMoney } from '@/platform/core/profile/money';
import { setKycStatus } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { type KycLandingData, kycStatusCheck } from './calls';
import { removeKycProperties, trackNextStep } from './events';
import { cardsOf } from './kycCards';

/** Updates the KYC status and the wallet in the whole app, if the KYC page has loaded another status. */
function updateKycStatus(isVerified: boolean) {
  const { kycStatusCode } = platformState().profileStore;
  const isUnchanged = isVerified === (kycStatusCode === KYC_STATUS_CODE.COMPLETED);
  // A pending review may have ended with a rejection, so the status is loaded again.
  if (isUnchanged && kycStatusCode !== KYC_STATUS_CODE.PENDING) return;
  if (isVerified) TorvexPlatform.getStoreInstance()?.dispatch(setKycStatus(KYC_STATUS_CODE.COMPLETED));
  // Loads the KYC status as well.
  void refreshMoney();
}

/** How often the page checks a step that is in review. */
const POLL_INTERVAL_MS = 15_000;

/** Loads the steps of the KYC page whenever it gets the focus, and polls while one of them is in review. */
export function useKycLanding() {
  const [data, setData] = useState<KycLandingData>();
  const [hasFailed, setFailed] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const latestRequest = useRef(0);
  const isLoading = useRef(false);
  const trackedStep = useRef<number>(undefined);

  /** Tracks which step comes next, unless that was tracked already. */
  const trackIfNewStep = (loaded: KycLandingData) => {
    const nextStep = cardsOf(loaded.documents).find(({ showsOptions }) => showsOptions)?.document.documentType;
    if (!nextStep || nextStep === trackedStep.current) return;
    trackedStep.current = nextStep;
    void trackNextStep(loaded, nextStep);
  };
  /** `previous` stays visible while loading, and if loading fails. Without it, the page shows placeholders. */
  const load = async (previous?: KycLandingData) => {
    latestRequest.current += 1;
    const serial = latestRequest.current;
    const session = currentSession();
    setData(previous);
    isLoading.current = true;
    const loaded = (await kycStatusCheck()) ?? previous;
    // The page has closed or started another request, or a different user has signed in.
    if (serial !== latestRequest.current || session !== currentSession()) return;
    isLoading.current = false;
    setData(loaded);
    setFailed(!loaded);
    setRefreshing(false);
    if (!loaded) return;
    updateKycStatus(loaded.isKycVerified === true);
    trackIfNewStep(loaded);
  };
  const refresh = () => {
    setRefreshing(true);
    void load();
  };
  const loadOnFocus = useEffectEvent(() => void load());
  useFocusEffect(
    useCallback(() => {
      // The player has sent the picked files, or left the upload.
      deletePickedDocuments();
      loadOnFocus();
    }, []),
  );
  useOnReconnect(() => void load(data));
  const poll = useEffectEvent(() => {
    if (!isLoading.current) void load(data);
  });
  // Whenever the lobby has reconnected, even if the device has reported no gap.
  useEffect(() => (hasFailed ? onConnectionReturn(() => poll()) : undefined), [hasFailed]);
  const isInReview = data?.documents.some(({ status }) => status === KYC_METHOD_STATUS.MANUAL_REVIEW);
  useFocusEffect(
    useCallback(() => {
      if (!isInReview) return;
      const timer = setInterval(poll, POLL_INTERVAL_MS);
      return () => clearInterval(timer);
    }, [isInReview]),
  );
  useEffect(
    () => () => {
      latestRequest.current = -1;
      kycPageClosed();
      removeKycProperties();
    },
    [],
  );
  return { data, hasFailed, isRefreshing, refresh };
}
