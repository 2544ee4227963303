import { useEffect, useState } from 'react';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import { cancelLocationCheck, type GateCheck, useGateCheck } from './passLocationGate';

interface Props {
  /** The current check; undefined while the last sheet slides out. */
  check?: GateCheck;
  onLoadFailed: () => void;
}

const GateSheets = lazyComponent<Props>(async () => (await import('./GateSheets')).GateSheets, SheetsPlaceholder);

/** Replaces the sheets until their code is loaded. `retry` is only passed if that has failed. */
function SheetsPlaceholder({ retry, onLoadFailed }: Props & { retry?: () => void }) {
  const hasFailed = retry !== undefined;
  useEffect(() => {
    if (hasFailed) onLoadFailed();
  }, [hasFailed, onLoadFailed]);
  return null;
}

/** How long after sign-in or the app's start the sheets' code is loaded, so that no payment has to wait for it. */
const PRELOAD_DELAY_MS = 3_000;

/** Shows the sheets of the location check (`passLocationGate`). Mounted once, beside the screens. */
export function LocationGate() {
  const check = useGateCheck();
  // Once needed, the sheets stay mounted, so that the last one can slide out.
  const [areSheetsMounted, setSheetsMounted] = useState(false);
  // During `findVerdict`, touches are blocked even if no sheet is open.
  const hasSomethingToShow = check?.sheet !== undefined || check?.task === 'findVerdict';
  if (hasSomethingToShow && !areSheetsMounted) setSheetsMounted(true);
  useEffect(() => {
    const timer = setTimeout(GateSheets.preload, PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  // Without its sheets, the check can neither ask nor explain anything.
  const cancelWithoutSheets = () => {
    setSheetsMounted(false);
    cancelLocationCheck();
    showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
  };
  return areSheetsMounted && <GateSheets check={check} onLoadFailed={cancelWithoutSheets} />;
}
