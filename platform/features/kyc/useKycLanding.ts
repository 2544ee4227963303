import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { forgetPapers } from '@/platform/core/identity/documentPickers';
import { kycPageClosed } from '@/platform/core/identity/kycVisits';
import { refreshMoney } from '@/platform/core/profile/money';
import { setKycStatus } from '@/platform/core/profile/profileActions';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { type KycLandingData, kycStatusCheck } from './calls';
import { cardsOf } from './cardChain';
import { kycPageLeft, stepOpened } from './events';

/** The whole app knows it at once, and what it changes about the player's money. */
function noteVerified() {
  if (platformState().profileStore.kycStatusCode === KYC_STATUS_CODE.COMPLETED) return;
  TorvexPlatform.getStoreInstance()?.dispatch(setKycStatus(KYC_STATUS_CODE.COMPLETED));
  void refreshMoney();
}

/** The steps, loaded anew whenever the page comes to the front. */
export function useKycLanding() {
  const [data, setData] = useState<KycLandingData>();
  const [hasFailed, setFailed] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const newest = useRef(0);
  const reportedStep = useRef<number>(undefined);

  const report = (loaded: KycLandingData) => {
    const due = cardsOf(loaded.documents).find(({ showsOptions }) => showsOptions)?.document.documentType;
    if (!due || due === reportedStep.current) return;
    reportedStep.current = due;
    void stepOpened(loaded, due);
  };
  const load = async () => {
    newest.current += 1;
    const serial = newest.current;
    const session = currentSession();
    setData(undefined);
    const loaded = await kycStatusCheck();
    // The page has closed, has asked again, or belongs to the next user.
    if (serial !== newest.current || session !== currentSession()) return;
    setData(loaded);
    setFailed(!loaded);
    setRefreshing(false);
    if (!loaded) return;
    if (loaded.isKycVerified) noteVerified();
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
