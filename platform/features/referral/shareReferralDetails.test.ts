import { openLink } from '@/device/links';
import { shareReferralDetails } from './shareReferralDetails';

jest.mock('@/device/links', () => ({ openLink: jest.fn(async () => true) }));

test("Facebook's app is passed the whole invitation and its link", async () => {
  const link = 'https://go.test/?link=https%3A%2F%2Fwww.test%2Flogin%3Freco%3DABC12&apn=app';
  const message = `Play & win ₹100 #now ${link}`;
  await shareReferralDetails('FACEBOOK', 'Invitation', message);
  const [[address = ''] = []] = jest.mocked(openLink).mock.calls;
  const page = new URL(new URL(address).searchParams.get('href') ?? '');
  expect(Object.fromEntries(page.searchParams)).toEqual({ quote: message, u: link });
});
