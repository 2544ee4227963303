/*
 * Handles signing in by SMS code or by one-tap profile. Both ways first have to prove that the
 * player owns the number, and both end in signIn, which finds or creates the account, starts a
 * session and sends the user's data. maySignIn guards each of them, and also the sending of codes.
 * The codes, the one-tap profiles and the locked numbers are kept in memory and shared by the
 * handlers of one server.
 */
import type { Response } from 'express';
import { setSessionCookie } from '../accounts/sessions';
import { userData } from '../accounts/userData';
import type { Feature } from '../Feature';
import { readJson, refuse, succeed } from '../http/envelope';
import { absoluteUrl, originOf } from '../http/originOf';
import { OneTapProfiles } from './oneTapProfiles';
import { type CodeCheck, OneTimeCodes } from './oneTimeCodes';
import { phoneOf, phoneRoutes } from './phoneRoutes';
import { referralRoutes } from './referralRoutes';

/**
 * The app recognises a locked number by this code, and login.test.ts has its own copy of it.
 */
const LOGIN_LOCKED = 103;
/**
 * The code in the body, which can differ from the HTTP status: too many requests give 400 here but
 * 429 in HTTP.
 */
const REFUSED = 400;
const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

const isMobile = (value: unknown): value is string => typeof value === 'string' && /^\d{10}$/.test(value);

/**
 * Rounds up, so that nobody is told to return too early: 90 minutes become "2 hours", while
 * exactly one hour is still "60 min".
 */
const waitText = (waitMs: number) =>
  waitMs > HOUR_MS ? `${Math.ceil(waitMs / HOUR_MS)} hours` : `${Math.ceil(waitMs / MINUTE_MS)} min`;

function codeRefusal(check: Exclude<CodeCheck, { state: 'correct' }>): string {
  if (check.state === 'invalid') return 'This code is no longer valid. Please request a new one.';
  return `Wrong code. You have ${check.triesLeft} ${check.triesLeft === 1 ? 'try' : 'tries'} left.`;
}

export const loginRoutes: Feature = (world, app) => {
  // A repeated code keeps the tries that are left, so asking again while it is valid brings no
  // fresh guesses.
  const codes = new OneTimeCodes(world.clock, { canRepeat: true });
  const oneTap = new OneTapProfiles(world.clock);
  const { referrals, inbox } = world;
  const lockedNumbers = new Set<string>();
  world.control.on('lockNumber', ({ mobile, locked }) => {
    if (locked) lockedNumbers.add(mobile);
    else lockedNumbers.delete(mobile);
  });

  /** Whether this number may sign in. If not, this also sends the refusal. */
  const maySignIn = (response: Response, mobile: unknown): mobile is string => {
    if (!isMobile(mobile)) {
      refuse(response, { code: REFUSED, message: 'Enter a valid mobile number' }, 400);
      return false;
    }
    if (!lockedNumbers.has(mobile)) return true;
    const message = `Signing in with +91 ${mobile} is locked. Please write to our support to have it opened again.`;
    refuse(response, { code: LOGIN_LOCKED, message }, 403);
    return false;
  };

  const signIn = (response: Response, mobile: string, inviteCode?: string) => {
    const account = world.accounts.findByMobile(mobile) ?? world.accounts.create(mobile);
    // Still true on a second sign-in, because the first response may be lost, or the app closed before the player
    // entered a referral code.
    const isNewToBrand = referrals.isNew(account.userId);
    if (inviteCode) referrals.attach(account.userId, inviteCode);
    const sid = world.sessions.start(account.userId);
    // The cookie is a header, so it must be set before succeed sends the response.
    setSessionCookie(response, sid);
    succeed(response, {
      ...userData(account),
      userId: account.userId,
      sid,
      isNewToBrand,
      mobile,
      img: absoluteUrl(account.picture, originOf(response.req)),
      referralCode: referrals.codeOf(account.userId),
    });
  };

  app.post('/api/auth/v4/getOTP', readJson, (request, response) => {
    const mobile: unknown = request.body?.mobile;
    // The refusal has already been sent here, and a second response would fail.
    if (!maySignIn(response, mobile)) return;
    const codeRequest = codes.request(mobile);
    if (codeRequest.state === 'tooOften') {
      const message = `Too many codes requested. Please try again in ${waitText(codeRequest.waitMs)}.`;
      refuse(response, { code: REFUSED, message }, 429);
      return;
    }
    // phoneOf may set a cookie, so this too has to come before succeed.
    inbox.send(
      mobile,
      `${codeRequest.code} is your code for Zave Quorvane. Never share it.`,
      phoneOf(request, response),
    );
    succeed(response);
  });

  app.post('/api/auth/validateOTP', readJson, (request, response) => {
    // `inviteCode` is from the invitation link that opened the app, `autoApplied` says whether the app found it valid.
    const { phone, otp, inviteCode, autoApplied } = request.body ?? {};
    if (!maySignIn(response, phone)) return;
    // Codes are compared as strings with their leading zeros: the number 427 would not match
    // '0427'. A missing code becomes 'undefined' and costs a try.
    const check = codes.check(phone, String(otp));
    if (check.state === 'correct') signIn(response, phone, autoApplied ? String(inviteCode) : undefined);
    else refuse(response, { code: REFUSED, message: codeRefusal(check) }, 400);
  });

  // A phone number alone proves nothing: only a profile signed by the one-tap service is accepted.
  app.post('/api/auth/trueCaller', readJson, (request, response) => {
    // This uses up a valid profile, even if the number then turns out to be locked.
    const mobile = oneTap.confirm(request.body ?? {});
    if (mobile === undefined) {
      refuse(response, { code: REFUSED, message: 'Your number could not be confirmed. Sign in with a code.' }, 400);
    } else if (maySignIn(response, mobile)) {
      signIn(response, mobile);
    }
  });

  // The app sends this to detect fraud. Nothing here needs it.
  for (const upload of ['/api/user/installedApk', '/api/auth/fraudDataDump']) {
    app.post(upload, readJson, (_request, response) => void succeed(response));
  }
  referralRoutes(world, app, referrals);
  // Must be the same `oneTap` as above: each instance signs with its own random key, so profiles
  // from another one would be refused.
  phoneRoutes(app, inbox, world.mail, oneTap);
};
