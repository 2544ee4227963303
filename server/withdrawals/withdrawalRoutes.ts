import type { Response } from 'express';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { pdfOf } from '../http/pdf';
import { rupees } from '../ledger/ledger';
import { BANK, UPI } from './paymentModes';
import { paidOut, paiseOf } from './quotes';
import { creditNoteLines, payoutInvoiceLines } from './withdrawalDocuments';
import type { Destination, Refusal } from './withdrawalRefusal';
import { withdrawalRecord } from './withdrawalReplies';
import { STATUS, type Withdrawal } from './withdrawals';

function destinationOf({ paymentMode, accountNumber, vpa }: Record<string, unknown>): Destination | undefined {
  if (paymentMode === BANK) return { mode: 'BANK', accountNumber: String(accountNumber) };
  return paymentMode === UPI ? { mode: 'UPI', upiHandle: String(vpa) } : undefined;
}

/** Creates and cancels withdrawals of winnings, and returns their status and documents. */
export const withdrawalRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { withdrawals, taxes } = world;

  world.control.on('settleWithdrawal', ({ userId, transactionId, statusId }) => {
    const withdrawal = withdrawals.find(userId, transactionId);
    if (!withdrawal) throw new Error(`No withdrawal ${transactionId}`);
    withdrawals.settle(withdrawal, statusId);
  });

  app.post('/bfm/api/v2/withdrawal', readJson, signedIn, (request, response) => {
    const { userId } = response.locals;
    const body = request.body ?? {};
    const result = createFor(userId, body);
    if ('errorMessage' in result) return void succeed(response, { withdrwalRequestCreated: false, ...result });
    succeed(response, {
      withdrwalRequestCreated: true,
      result: {
        transactionId: result.transactionId,
        amount: rupees(paidOut(result.quote)),
        transactionStatusId: result.statusId,
        message: 'Your withdrawal request has been received.',
      },
    });
  });

  function createFor(userId: number, body: Record<string, unknown>): Withdrawal | Refusal {
    const destination = destinationOf(body);
    if (!destination) return { errorMessage: 'Choose where the money should go.' };
    if (taxes.isBlocked(userId)) return { errorMessage: 'Withdrawal is paused while the tax of the year is deducted.' };
    // `id` is the quote's. Without one, the request contains the amount, from which the tax is still to be deducted.
    const hasQuote = body.id !== null && body.id !== undefined;
    const quote = hasQuote
      ? withdrawals.findQuote(userId, Number(body.id))
      : withdrawals.quote(userId, paiseOf(body.amount));
    return quote ? withdrawals.create(userId, quote, destination) : { errorMessage: 'Please check the figures again.' };
  }

  app.get('/bfm/api/withdrawal/:id', signedIn, (request, response) => {
    const withdrawal = withdrawals.find(response.locals.userId, Number(request.params.id));
    if (withdrawal) succeed(response, { data: withdrawalRecord(world, withdrawal, originOf(request)) });
    else refuse(response, { code: 404, message: 'We do not know this withdrawal.' });
  });

  const sendDocument = (response: Response, id: unknown, linesOf: typeof creditNoteLines) => {
    const withdrawal = withdrawals.find(response.locals.userId, Number(id));
    if (withdrawal?.statusId !== STATUS.done) return void response.status(404).end();
    const { name } = world.identity.legalNameOf(response.locals.userId);
    response.type('application/pdf').send(pdfOf(linesOf(withdrawal, name)));
  };
  // Documents are downloaded as files, so an expired session has to show in the HTTP status (401).
  app.get('/bfm/api/withdrawal/:id/invoice.pdf', requireSession(world, 401), ({ params }, response) => {
    sendDocument(response, params.id, payoutInvoiceLines);
  });
  app.get('/bfm/api/withdrawal/:id/credit-note.pdf', requireSession(world, 401), ({ params }, response) => {
    sendDocument(response, params.id, creditNoteLines);
  });

  app.post('/bfm/api/withdrawal/cancel', readJson, signedIn, (request, response) => {
    if (withdrawals.cancel(response.locals.userId, Number(request.body?.id))) succeed(response);
    else refuse(response, { code: 400, message: 'The bank has this withdrawal already. It cannot be cancelled.' });
  });
};
