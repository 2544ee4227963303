import { KYC } from '../accounts/accounts';
import { pageLayout } from '../pages/pageLayout';
import { ADDRESS_REASON, type DocumentVerdict } from './documents';

const rejected = (reasonCode: number): DocumentVerdict => ({ status: KYC.rejected, reasonCode });

/** The results of the Aadhaar check from which a tester can choose on the page. */
export const CONSENT_OUTCOMES: { name: string; label: string; verdict: DocumentVerdict }[] = [
  { name: 'verified', label: 'Verified', verdict: { status: KYC.verified } },
  { name: 'review', label: 'In review', verdict: { status: KYC.inReview } },
  { name: 'otherState', label: 'Rejected: another state', verdict: rejected(ADDRESS_REASON.notTheChosenState) },
  { name: 'minor', label: 'Rejected: under 18', verdict: rejected(ADDRESS_REASON.minor) },
  { name: 'banned', label: 'Rejected: state without cash games', verdict: rejected(ADDRESS_REASON.bannedState) },
  { name: 'otherName', label: 'Rejected: another name', verdict: rejected(ADDRESS_REASON.otherName) },
  {
    name: 'linked',
    label: 'Rejected: used by another account',
    verdict: rejected(ADDRESS_REASON.usedByAnotherAccount),
  },
];

/** Stands in for DigiLocker, in a frame. The next page replaces this one, or Back would navigate inside the frame. */
export const consentPage = pageLayout(
  'Accounts | DigiLocker',
  `<style>
  body { padding-top: 16px; }
  h1 { font-size: 18px; }
  select { background: #170C29; border: 1px solid #5B43C9; border-radius: 10px; color: #fff; font: inherit; margin: 6px 0 12px; padding: 10px; width: 100%; }
  button { margin-top: 12px; width: 100%; }
  .other { background: none; border: 1px solid #5B43C9; }
</style>
<p>This is a local test page: no document is opened, and nothing leaves your computer.</p>
<section>
  <label for="verdict">What the check says afterwards</label>
  <select id="verdict">${CONSENT_OUTCOMES.map(({ name, label }) => `<option value="${name}">${label}</option>`).join('')}</select>
  <button id="consent">Allow Aadhaar to be read</button>
  <button class="other" data-end="error=access_denied">Refuse</button>
  <button class="other" data-end="error=user_cancelled">Cancel</button>
</section>
<p id="state" role="status"></p>
<script>
  const key = new URLSearchParams(location.search).get('key');
  const verdict = document.getElementById('verdict');
  document.getElementById('consent').onclick = async () => {
    const reply = await fetch('/consent/give', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ key, verdict: verdict.value }),
    }).catch(() => undefined);
    if (reply && reply.ok) location.replace('/consent/callback');
    else document.getElementById('state').textContent = 'The document locker does not answer.';
  };
  for (const button of document.querySelectorAll('[data-end]')) {
    button.onclick = () => location.replace('/consent/end?' + button.dataset.end);
  }
</script>`,
);

export const consentDonePage = pageLayout('DigiLocker', '<p>You are led back to the app.</p>');
