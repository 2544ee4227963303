import { useEffect, useState } from 'react';
import { permissions } from '@/device/permissions';
import { LOCATION_CHECK_SRC } from '@/platform/core/location/locationVerdict';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { VerificationLoader } from '@/platform/ui/VerificationLoader';
import { LocationPermanentlyDeniedView } from './components/LocationPermanentlyDeniedView';
import { RestrictedLocation } from './components/RestrictedLocation';
import { cancelLocationCheck, type GateCheck, startTask } from './passLocationGate';

const RESTRICTED_SHEETS = ['errorState', 'errorCountry'];
/** The "processing" sheet of a shorter check would only flash. */
const PROCESSING_DELAY_MS = 300;

function useIsSlow(check?: GateCheck) {
  // Each check has its own `resolve` function, which serves as its ID.
  const checkId = check?.resolve;
  const [slowCheckId, setSlowCheckId] = useState<typeof checkId>();
  useEffect(() => {
    const timer = setTimeout(() => setSlowCheckId(() => checkId), PROCESSING_DELAY_MS);
    return () => clearTimeout(timer);
  }, [checkId]);
  return checkId !== undefined && slowCheckId === checkId;
}

/** Shows the current sheet of the location check (`passLocationGate`). */
export function GateSheets({ check }: { check?: GateCheck }) {
  const isSlow = useIsSlow(check);
  // The last check that had a sheet: a closing sheet keeps its content while it slides out.
  const [sheetCheck, setSheetCheck] = useState<GateCheck>();
  if (check?.sheet && check !== sheetCheck) setSheetCheck(check);

  // Continue as soon as the player has allowed the location in the settings.
  const needsSettings = check?.sheet === 'permissionDeniedPermanently';
  useEffect(
    () => (needsSettings ? permissions.onLocationAllowed(() => startTask('readPermission')) : undefined),
    [needsSettings],
  );

  if (check && !check.sheet) return check.task === 'findVerdict' && <TouchBlocker source={check.source} />;
  if (!sheetCheck?.sheet) return null;
  const isOpen = check !== undefined && (check.sheet !== 'processing' || isSlow);
  const { sheet, source, task } = sheetCheck;
  const SheetView = RESTRICTED_SHEETS.includes(sheet) ? RestrictedLocation : LocationPermanentlyDeniedView;
  return <SheetView sheet={sheet} source={source} isBusy={task !== undefined} isOpen={isOpen} />;
}

/** Blocks touches while the check runs; the back key cancels it. Before battles, the tapped button shows a spinner. */
const TouchBlocker = ({ source }: Pick<GateCheck, 'source'>) => (
  <PopupWindow ignoresTap onLeave={cancelLocationCheck}>
    {source !== LOCATION_CHECK_SRC.CASUAL_GAME && <VerificationLoader />}
  </PopupWindow>
);
