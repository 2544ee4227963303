import { useEffect, useState } from 'react';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { lazyComponent } from '@/platform/ui/lazyComponent';
import { cancelLocationCheck, type GateCheck, useGateCheck } from './passLocationGate';

interface Props {
  /** The current check; undefined while the last sheet slides out. */
  check?: GateCheck;
  onMissing: () => void;
}

const GateSheets = lazyComponent<Props>(async () => (await import('./GateSheets')).GateSheets, NoSheets);

/** Ends the check if its sheets can't be loaded, because it could neither ask nor explain anything. */
function NoSheets({ retry, onMissing }: Props & { retry?: () => void }) {
  const hasFailed = retry !== undefined;
  useEffect(() => {
    if (hasFailed) onMissing();
  }, [hasFailed, onMissing]);
  return null;
}

/** The sheets are preloaded this long after the first screen, so that a bad connection can't delay a payment. */
const PRELOAD_DELAY_MS = 3_000;

/** Shows the sheets of `passLocationGate`. Mounted once, beside the screens. */
export function LocationGate() {
  const check = useGateCheck();
  const [isUsed, setIsUsed] = useState(false);
  const hasSomethingToShow = check?.sheet !== undefined || check?.task === 'findVerdict';
  if (hasSomethingToShow && !isUsed) setIsUsed(true);
  useEffect(() => {
    const timer = setTimeout(GateSheets.preload, PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  const giveUp = () => {
    setIsUsed(false);
    cancelLocationCheck();
    showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
  };
  return isUsed && <GateSheets check={check} onMissing={giveUp} />;
}
