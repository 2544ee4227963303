import { useState } from 'react';
import { inBrowser } from '@/device/system';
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

/** On phones the share sheet lets the player choose the place, so the file manager is not named. */
const successText = (paper: keyof typeof PAPERS) => {
  const message = text(PAPERS[paper].message);
  return inBrowser ? message : (message.match(/^[^.।]*[.।]/)?.[0] ?? message);
};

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
  const { title, fileName, event } = PAPERS[paper];
  const told = (message: string, errorReason?: string) => {
    transactionsReported(`${event}_RESPONSE`, { status: successOrFailure(!errorReason), errorReason });
    if (isOpen.current) showToastMessage(message);
  };
  const download = async () => {
    transactionsReported(event, { source: 'withdrawal' });
    setBusy(true);
    await downloadFile({
      url,
      fileName,
      successCallBack: () => told(successText(paper)),
      fileNotFoundCallBack: (message) => told(message, message),
      errorCallBack: (message) => told(message, message),
    });
    if (isOpen.current) setBusy(false);
  };
  return <MainButton isQuiet title={text(title)} isBusy={isBusy} onPress={() => void download()} />;
}
