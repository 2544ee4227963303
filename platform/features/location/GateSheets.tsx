import { useEffect, useState } from 'react';
import { permissions } from '@/device/permissions';
import { LOCATION_CHECK_SRC } from '@/platform/core/location/locationVerdict';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { VerificationLoader } from '@/platform/ui/VerificationLoader';
import { LocationPermanentlyDeniedView } from './components/LocationPermanentlyDeniedView';
import { RestrictedLocation } from './components/RestrictedLocation';
import { cancelLocationCheck, type GateCheck, startTask } from './passLocationGate';

const RESTRICTED = ['errorState', 'errorCountry'];
/** The progress sheet of a shorter check would only flash. */
const PROGRESS_DELAY_MS = 300;

function useIsSlow(check?: GateCheck) {
  const [slow, setSlow] = useState<GateCheck['answer']>();
  const answer = check?.answer;
  useEffect(() => {
    const timer = setTimeout(() => setSlow(() => answer), PROGRESS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [answer]);
  return answer !== undefined && slow === answer;
}

export function GateSheets({ check }: { check?: GateCheck }) {
  const isSlow = useIsSlow(check);
  // A closing sheet keeps its content while it slides out.
  const [shown, setShown] = useState<GateCheck>();
  if (check?.sheet && check !== shown) setShown(check);

  const isBarred = check?.sheet === 'permissionDeniedPermanently';
  useEffect(
    () => (isBarred ? permissions.onLocationAllowed(() => startTask('readPermission')) : undefined),
    [isBarred],
  );

  if (check && !check.sheet) return check.task === 'findVerdict' && <TouchBlocker source={check.source} />;
  if (!shown?.sheet) return null;
  const isOpen = check !== undefined && (check.sheet !== 'processing' || isSlow);
  const View = RESTRICTED.includes(shown.sheet) ? RestrictedLocation : LocationPermanentlyDeniedView;
  return <View sheet={shown.sheet} source={shown.source} isBusy={shown.task !== undefined} isOpen={isOpen} />;
}

/** Blocks touches while the check runs; the back key cancels it. The game's buttons show their own progress. */
const TouchBlocker = ({ source }: Pick<GateCheck, 'source'>) => (
  <PopupWindow ignoresTap onLeave={cancelLocationCheck}>
    {source !== LOCATION_CHECK_SRC.CASUAL_GAME && <VerificationLoader />}
  </PopupWindow>
);
