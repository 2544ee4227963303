import type { Response } from 'express';
import { PAGE_SIZE } from '../../protocol/PAGE_SIZE';
import type { Feature } from '../Feature';
import { refuse, requireSession, succeed } from '../http/envelope';
import { pdfOf } from '../http/pdf';
import { inPaise } from '../ledger/ledger';
import { certificateLines, certificateYears, deductedIn, deductionDetails, toldDeduction } from './deductionRecords';

const MOST_AT_ONCE = 50;

/** The tax on winnings at the turn of the financial year. */
export const taxRoutes: Feature = (world, app) => {
  const { taxes } = world;
  world.control.on('setTax', ({ userId, stage, isBlocked, refundRupees = 50 }) => {
    if (stage) taxes.enter(userId, stage, inPaise(refundRupees));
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
    const start = Math.max(0, Number(query.start) || 0);
    const end = start + Math.min(Number(query.count) || PAGE_SIZE, MOST_AT_ONCE);
    succeed(response, { data: deductionsOf(response).slice(start, end).map(toldDeduction) });
  });
  app.get('/bfm/tds/user/current', requireSession(world), (_request, response) => {
    succeed(response, taxes.currentBreakdown(response.locals.userId));
  });
  app.get('/bfm/tds/calender-availability', requireSession(world), (_request, response) => {
    succeed(response, certificateYears(deductionsOf(response), world.clock.now()));
  });
  // The session alone says whose it is, whatever the address does.
  app.get('/bfm/tds/certificate/download', requireSession(world, 401), ({ query }, response) => {
    const [year, quarter] = [String(query.year), String(query.quarter)];
    const deductions = deductedIn(deductionsOf(response), Number(year.slice(3, 7)), Number(quarter.slice(1)) - 1);
    if (deductions.length === 0) return void response.status(404).end();
    const lines = certificateLines(response.locals.userId, deductions, year.slice(3), quarter);
    response.type('application/pdf').send(pdfOf(lines));
  });
  app.get('/bfm/tds/:tId', requireSession(world), ({ params }, response) => {
    const deduction = deductionsOf(response).find(({ id }) => id === Number(params.tId));
    if (deduction) succeed(response, deductionDetails(world, response.locals.userId, deduction));
    else refuse(response, { code: 404, message: 'We do not know this deduction.' });
  });
};
