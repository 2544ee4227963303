/*
 * Serves the year-end tax from `taxes`, and the list, details and certificates of single
 * deductions from `world.withdrawals`. `requireSession` runs before each route's handler, which
 * takes the user from `response.locals` and not from the URL. The control command `setTax` changes
 * the state that the year-end routes then report.
 */
import type { Response } from 'express';
import { PAGE_SIZE } from '../../protocol/PAGE_SIZE';
import type { Feature } from '../Feature';
import { refuse, requireSession, succeed } from '../http/envelope';
import { pdfOf } from '../http/pdf';
import { inPaise } from '../ledger/ledger';
import {
  certificateLines,
  certificateYears,
  deductionDetails,
  deductionRecord,
  deductionsIn,
} from './deductionRecords';

const MAX_PAGE_SIZE = 50;

/** What the app shows about the tax on winnings (TDS): on withdrawals, and at the end of the financial year. */
export const taxRoutes: Feature = (world, app) => {
  const { taxes } = world;
  world.control.on('setTax', ({ userId, stage, isBlocked, refundRupees = 50 }) => {
    // The refund counts only in the stage "refund": with a liability of ₹597 and the default of
    // ₹50, ₹647 are shown as already paid.
    if (stage) taxes.enterStage(userId, stage, inPaise(refundRupees));
    // Compared with undefined, because false lifts the block.
    if (isBlocked !== undefined) taxes.block(userId, isBlocked);
  });

  app.get('/api/tds-liability', requireSession(world), (_request, response) => {
    succeed(response, taxes.liabilityOf(response.locals.userId));
  });
  app.get('/api/tds-liability/block-status', requireSession(world), (_request, response) => {
    succeed(response, { blocked: taxes.isBlocked(response.locals.userId) });
  });

  const deductionsOf = ({ locals }: Response) => world.withdrawals.deductionsOf(locals.userId);

  app.get('/bfm/tds/all-txns', requireSession(world), ({ query }, response) => {
    // A missing or unreadable `start` becomes 0, and so does a negative one. With
    // `start=60&count=100`, rows 60 to 109 are returned.
    const start = Math.max(0, Number(query.start) || 0);
    const end = start + Math.min(Number(query.count) || PAGE_SIZE, MAX_PAGE_SIZE);
    succeed(response, { data: deductionsOf(response).slice(start, end).map(deductionRecord) });
  });
  app.get('/bfm/tds/user/current', requireSession(world), (_request, response) => {
    succeed(response, taxes.currentBreakdown(response.locals.userId));
  });
  app.get('/bfm/tds/calender-availability', requireSession(world), (_request, response) => {
    succeed(response, certificateYears(deductionsOf(response), world.clock.now()));
  });
  // The certificate belongs to the session's user, whatever the URL contains.
  app.get('/bfm/tds/certificate/download', requireSession(world, 401), ({ query }, response) => {
    const [year, quarter] = [String(query.year), String(query.quarter)];
    // Written as "FY-2026-27" and "q1".
    const [startYear, quarterIndex] = [Number(year.slice(3, 7)), Number(quarter.slice(1)) - 1];
    // A year or quarter that can't be read is NaN here, which equals nothing, so the response is
    // 404. Returned deductions don't count either, just as in the list of available quarters.
    const deductions = deductionsIn(deductionsOf(response), startYear, quarterIndex);
    if (deductions.length === 0) return void response.status(404).end();
    const lines = certificateLines(
      world.identity.legalNameOf(response.locals.userId),
      deductions,
      year.slice(3),
      quarter,
    );
    response.type('application/pdf').send(pdfOf(lines));
  });
  // Stays below `all-txns` and `calender-availability`, which this pattern would match too and
  // answer with 404.
  app.get('/bfm/tds/:tId', requireSession(world), ({ params }, response) => {
    const deduction = deductionsOf(response).find(({ id }) => id === Number(params.tId));
    if (deduction) succeed(response, deductionDetails(world, response.locals.userId, deduction));
    else refuse(response, { code: 404, message: 'We do not know this deduction.' });
  });
};
