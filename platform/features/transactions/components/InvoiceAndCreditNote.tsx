import { useState } from 'react';
import { downloadFile } from '@/platform/core/deviceUtils/downloadFile';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { successOrFailure, transactionsReported } from '../historyEvents';

const text = textsOf('withdrawCashNew');

const PAPERS = {
  invoice: {
    title: 'downloadInvoice',
    message: 'invoiceDownloadSuccess',
    fileName: 'Invoice',
    event: 'MPF_TXN_INVOICE_DETAILS_DLOAD_CLICK',
  },
  creditNote: {
    title: 'downloadCreditNote',
    message: 'creditNoteDownloadSuccess',
    fileName: 'CreditNote',
    event: 'MPF_CREDIT_NOTE_DLOAD_CLICK',
  },
} as const;

/** The papers of a withdrawal. There is no credit note without an invoice. */
export function InvoiceAndCreditNote({ downloadInvoiceLink, downloadCreditNoteLink }: WithdrawalRecord) {
  if (!downloadInvoiceLink) return null;
  return (
    <>
      <DownloadButton paper="invoice" url={downloadInvoiceLink} />
      {downloadCreditNoteLink && <DownloadButton paper="creditNote" url={downloadCreditNoteLink} />}
    </>
  );
}

function DownloadButton({ paper, url }: { paper: keyof typeof PAPERS; url: string }) {
  const [isBusy, setBusy] = useState(false);
  const isOpen = useIsOpen();
  const { title, message: success, fileName, event } = PAPERS[paper];
  const told = (message?: string, errorReason?: string) => {
    transactionsReported(`${event}_RESPONSE`, { status: successOrFailure(!errorReason), errorReason });
    if (message && isOpen.current) showToastMessage(message);
  };
  const download = async () => {
    transactionsReported(event, { source: 'withdrawal' });
    setBusy(true);
    await downloadFile({
      url,
      fileName,
      successCallBack: (isKept) => told(isKept ? text(success) : undefined),
      fileNotFoundCallBack: (message) => told(message, message),
      errorCallBack: (message) => told(message, message),
    });
    if (isOpen.current) setBusy(false);
  };
  return <MainButton isQuiet title={text(title)} isBusy={isBusy} onPress={() => void download()} />;
}
