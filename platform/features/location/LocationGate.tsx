import { useEffect, useState } from 'react';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { loadLater } from '@/platform/ui/loadLater';
import { type GateCheck, leaveGate, useGateCheck } from './passLocationGate';

interface Props {
  /** The open check; none while the last sheet slides away. */
  check?: GateCheck;
  onMissing: () => void;
}

const GateSheets = loadLater<Props>(async () => (await import('./GateSheets')).GateSheets, NoSheets);

/** Without its sheets the gate could neither ask nor say why. */
function NoSheets({ retry, onMissing }: Props & { retry?: () => void }) {
  const hasFailed = retry !== undefined;
  useEffect(() => {
    if (hasFailed) onMissing();
  }, [hasFailed, onMissing]);
  return null;
}

/** After the first screen, and before a bad line can keep them from a user who wants to pay. */
const SHEETS_AHEAD_MS = 3_000;

/** Draws what `passLocationGate` has to ask and to say. One is mounted beside the screens. */
export function LocationGate() {
  const check = useGateCheck();
  const [isUsed, setIsUsed] = useState(false);
  const hasSomethingToShow = check?.sheet !== undefined || check?.task === 'findVerdict';
  if (hasSomethingToShow && !isUsed) setIsUsed(true);
  useEffect(() => {
    const timer = setTimeout(GateSheets.preload, SHEETS_AHEAD_MS);
    return () => clearTimeout(timer);
  }, []);
  const giveUp = () => {
    setIsUsed(false);
    leaveGate();
    showToastMessage(languagesJson.getValue('errorMessage', 'errorTryAgain'));
  };
  return isUsed && <GateSheets check={check} onMissing={giveUp} />;
}
