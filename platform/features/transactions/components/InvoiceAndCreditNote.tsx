import { useState } from 'react';
import { icons } from '@/platform/assets/icons';
import { downloadFile } from '@/platform/core/deviceUtils/downloadFile';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { successOrFailure, trackTransactionEvent } from '../historyEvents';

const text = textsOf('withdrawCashNew');

const DOCUMENTS = {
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

/** Buttons that download the documents of a completed withdrawal. There is no credit note without an invoice. */
export function InvoiceAndCreditNote({ downloadInvoiceLink, downloadCreditNoteLink }: WithdrawalRecord) {
  if (!downloadInvoiceLink) return null;
  return (
    <>
      <DownloadButton type="invoice" url={downloadInvoiceLink} />
      {downloadCreditNoteLink && <DownloadButton type="creditNote" url={downloadCreditNoteLink} />}
    </>
  );
}

function DownloadButton({ type, url }: { type: keyof typeof DOCUMENTS; url: string }) {
  const [isBusy, setBusy] = useState(false);
  const isMounted = useIsMounted();
  const { title, message: successMessage, fileName, event } = DOCUMENTS[type];
  const reportResult = (message?: string, errorReason?: string) => {
    trackTransactionEvent(`${event}_RESPONSE`, { status: successOrFailure(!errorReason), errorReason });
    if (message && isMounted.current) showToastMessage(message);
  };
  const download = async () => {
    trackTransactionEvent(event, { source: 'withdrawal' });
    setBusy(true);
    await downloadFile({
      url,
      fileName,
      // `isSaved` is false if the player was asked where to save the file, as it is unknown whether they did.
      successCallBack: (isSaved) => reportResult(isSaved ? `✓ ${text(successMessage)}` : undefined),
      fileNotFoundCallBack: (message) => reportResult(message, message),
      errorCallBack: (message) => reportResult(message, message),
    });
    if (isMounted.current) setBusy(false);
  };
  return (
    <MainButton
      isQuiet
      title={text(title)}
      icon={icons['download-simple']}
      isBusy={isBusy}
      onPress={() => void download()}
    />
  );
}
