import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { useConnectionBack } from '@/platform/core/events/useConnectionBack';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { forgetPapers } from '@/platform/core/identity/documentPickers';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { kycPageClosed } from '@/platform/core/identity/kycVisits';
import { refreshMoney } from '@/platform/core/profile/money';
import { setKycStatus } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { type KycLandingData, kycStatusCheck } from './calls';
import { cardsOf } from './cardChain';
import { kycPageLeft, stepOpened } from './events';

/** The whole app knows it at once, and what it changes about the player's money. Support may also end a proof. */
function noteVerified(isVerified: boolean) {
  const { kycStatusCode } = platformState().profileStore;
  const isKnown = isVerified === (kycStatusCode === KYC_STATUS_CODE.COMPLETED);
  // A review may be over.
  if (isKnown && kycStatusCode !== KYC_STATUS_CODE.PENDING) return;
  if (isVerified) TorvexPlatform.getStoreInstance()?.dispatch(setKycStatus(KYC_STATUS_CODE.COMPLETED));
  // Brings how far KYC is.
  void refreshMoney();
}

/** How often the page looks what has become of a step in review. */
const LOOK_AGAIN_MS = 15_000;

/** The steps, loaded anew whenever the page comes to the front, and looked at again while one is in review. */
export function useKycLanding() {
  const [data, setData] = useState<KycLandingData>();
  const [hasFailed, setFailed] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const newest = useRef(0);
  const isAsking = useRef(false);
  const reportedStep = useRef<number>(undefined);

  const report = (loaded: KycLandingData) => {
    const due = cardsOf(loaded.documents).find(({ showsOptions }) => showsOptions)?.document.documentType;
    if (!due || due === reportedStep.current) return;
    reportedStep.current = due;
    void stepOpened(loaded, due);
  };
  /** `known` stays in sight meanwhile, and when nothing newer comes. */
  const load = async (known?: KycLandingData) => {
    newest.current += 1;
    const serial = newest.current;
    const session = currentSession();
    setData(known);
    isAsking.current = true;
    const loaded = (await kycStatusCheck()) ?? known;
    // The page has closed, has asked again, or belongs to the next user.
    if (serial !== newest.current || session !== currentSession()) return;
    isAsking.current = false;
    setData(loaded);
    setFailed(!loaded);
    setRefreshing(false);
    if (!loaded) return;
    noteVerified(loaded.isKycVerified === true);
    report(loaded);
  };
  const refresh = () => {
    setRefreshing(true);
    void load();
  };
  const start = useEffectEvent(() => void load());
  useFocusEffect(
    useCallback(() => {
      // Whoever is back here has handed in what was picked, or has given it up.
      forgetPapers();
      start();
    }, []),
  );
  useConnectionBack(() => void load(data));
  const lookAgain = useEffectEvent(() => {
    if (!isAsking.current) void load(data);
  });
  const isInReview = data?.documents.some(({ status }) => status === KYC_METHOD_STATUS.MANUAL_REVIEW);
  useFocusEffect(
    useCallback(() => {
      if (!isInReview) return;
      const timer = setInterval(lookAgain, LOOK_AGAIN_MS);
      return () => clearInterval(timer);
    }, [isInReview]),
  );
  useEffect(
    () => () => {
      newest.current = -1;
      kycPageClosed();
      kycPageLeft();
    },
    [],
  );
  return { data, hasFailed, isRefreshing, refresh };
}
