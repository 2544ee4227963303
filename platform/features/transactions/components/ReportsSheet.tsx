import { useEffect } from 'react';
import { textsOf } from '@/platform/i18n/languagesJson';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { trackCertificateEvent } from '../../tax/certificateEvents';

/** A statement of transactions, or a certificate of the tax deducted (TDS). */
export type ReportChoice = 'transaction' | 'tds';
const text = textsOf('reportDownload');

interface Props {
  hasEmail: boolean;
  onChoose: (choice: ReportChoice) => void;
  onClose: () => void;
}

export function ReportsSheet({ hasEmail, onChoose, onClose }: Props) {
  useEffect(() => trackCertificateEvent('REPORTS_POPUP_VIEWED'), []);
  return (
    <Sheet title={text('selectReport')} onClose={onClose}>
      <NudgeBlock
        icon="envelope-simple"
        title={text('txnReport')}
        body={hasEmail ? undefined : text('verifyEmail')}
        onPress={() => onChoose('transaction')}
      />
      <NudgeBlock icon="file-text" title={text('tdsCertificates')} onPress={() => onChoose('tds')} />
    </Sheet>
  );
}
