import { useEffect, useState } from 'react';
import { permissions } from '@/device/permissions';
import { LOCATION_CHECK_SRC } from '@/platform/core/location/locationVerdict';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { VerificationLoader } from '@/platform/ui/VerificationLoader';
import { LocationPermanentlyDeniedView } from './components/LocationPermanentlyDeniedView';
import { RestrictedLocation } from './components/RestrictedLocation';
import { type GateCheck, leaveGate, work } from './passLocationGate';

const RESTRICTED = ['errorState', 'errorCountry'];
/** A check that is over sooner would only flash. */
const QUICK_MS = 300;

function useIsSlow(check?: GateCheck) {
  const [slow, setSlow] = useState<GateCheck['answer']>();
  const answer = check?.answer;
  useEffect(() => {
    const timer = setTimeout(() => setSlow(() => answer), QUICK_MS);
    return () => clearTimeout(timer);
  }, [answer]);
  return answer !== undefined && slow === answer;
}

export function GateSheets({ check }: { check?: GateCheck }) {
  const isSlow = useIsSlow(check);
  // A closed sheet keeps its words while it slides away.
  const [shown, setShown] = useState<GateCheck>();
  if (check?.sheet && check !== shown) setShown(check);

  const isBarred = check?.sheet === 'permissionDeniedPermanently';
  useEffect(() => (isBarred ? permissions.onLocationAllowed(() => work('readPermission')) : undefined), [isBarred]);

  if (check && !check.sheet) return check.task === 'findVerdict' && <UnseenCheck source={check.source} />;
  if (!shown?.sheet) return null;
  const isOpen = check !== undefined && (check.sheet !== 'processing' || isSlow);
  const View = RESTRICTED.includes(shown.sheet) ? RestrictedLocation : LocationPermanentlyDeniedView;
  return <View sheet={shown.sheet} source={shown.source} isBusy={shown.task !== undefined} isOpen={isOpen} />;
}

/** Takes the touches, which must not end the check that they wait for, and the back key. The game's buttons show by themselves that they wait. */
const UnseenCheck = ({ source }: Pick<GateCheck, 'source'>) => (
  <PopupWindow ignoresTap onLeave={leaveGate}>
    {source !== LOCATION_CHECK_SRC.CASUAL_GAME && <VerificationLoader />}
  </PopupWindow>
);
