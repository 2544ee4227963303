import { render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Provider } from 'react-redux';
import { setWAlletTdsData } from '@/platform';
import { KYC_STATUS_CODE } from '@/platform/core/constants';
import { ConfigVantor } from '@/platform/core/remoteConfig/ConfigVantor';
import { VerificationStatus } from '@/platform/features/addressVerification/screens/VerificationStatus';
import { InfoBox } from '@/platform/features/kyc/components/InfoBox';
import { MisssionsEntry } from '@/platform/features/missions/components/MisssionsEntry';
import { SingleRowMisssionsEntry } from '@/platform/features/missions/components/SingleRowMisssionsEntry';
import { MISSION_TYPE, type Mission } from '@/platform/features/missions/mission';
import { stepsOf, Timeline } from '@/platform/features/transactions/components/Timeline';
import { WithdrawalStatus } from '@/platform/features/transactions/components/WithdrawalStatus';
import { TDSInfoBox } from '@/platform/features/wallet/components/TDSInfoBox';
import { WithdrawalOptionsPopup } from '@/platform/features/withdrawal/components/WithdrawalOptionsPopup';
import { WithdrawInput } from '@/platform/features/withdrawal/components/WithdrawInput';
import { WithdrawlMethodCard } from '@/platform/features/withdrawal/components/WithdrawlMethodCard';
import { WithdrawOfferCard } from '@/platform/features/withdrawal/components/WithdrawOfferCard';
import { WithdrawPending } from '@/platform/features/withdrawal/components/WithdrawPending';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState } from '@/protocol/lobbyValues';
import { store } from '@/src/core/store';
import { HowToPlay } from '@/src/lobby/dialogs/HowToPlay';
import { TournamentCard } from '@/src/tournament/card/TournamentCard';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: require('react').useEffect,
  useIsFocused: () => true,
  useNavigation: () => ({}),
  useRoute: () => ({}),
}));

const ignore = () => {};
const tdsOption = { totalAmount: 500, netAmount: 350, tdsDeducted: 150 };
const offer = { offerType: 1, withdrawRequestId: 1, withdrawalAmount: 400, gsAmount: 100, totalUserGainedAmount: 520 };
const rejected = { upiHandle: 'asha@ybl', status: KYC_STATUS_CODE.REJECTED, remark: 'The name differs' };
const mission = { id: '1', mName: 'Play 3 battles', prgTxt: '2/3', cType: MISSION_TYPE.WITH_PROGRESS } as Mission;
const missionProps = { mission, page: 'Casual', openMissionDetails: ignore } as const;
const tournament = {
  desc: { name: 'Evening Cup', state: TournamentState.REGISTRATION_STARTED },
  prizeInfo: { prizePool: 800, firstPrize: 500 },
  fillRate: { filledSeats: 3, totalSeats: 8 },
} as CasualTournament;

const CONTROLS = {
  'a withdrawal with TDS': {
    element: <WithdrawalOptionsPopup data={{ options: [tdsOption] }} onClose={ignore} />,
    texts: ['Get ₹350 in your bank account', '₹150 TDS'],
  },
  'an offer to withdraw without TDS': {
    element: <WithdrawOfferCard offer={offer} isChosen isRecommended startsExpanded onChoose={ignore} />,
    texts: ['Get: 520', 'In bank₹400', 'To game balance₹100'],
  },
  'an account that cannot be used': {
    element: (
      <WithdrawlMethodCard
        method="upi"
        destinations={[{ method: 'upi', entry: rejected }]}
        onChoose={ignore}
        isFull={false}
        onAdd={ignore}
        isKycMandatory
      />
    ),
    texts: ['asha@ybl', 'The name differs'],
  },
  'the amount without TDS': {
    element: <WithdrawInput amount="" isProposed onChange={ignore} error="" taxFree={900} />,
    texts: ['No TDS up to ₹900'],
  },
  'the tax on the balance': { element: <TDSInfoBox />, texts: ['TDS deducted', '₹150'] },
  'a mission': { element: <MisssionsEntry {...missionProps} />, texts: ['Play 3 battles', '2/3'] },
  'a mission in a single row': {
    element: <SingleRowMisssionsEntry {...missionProps} />,
    texts: ['Play 3 battles', '2/3'],
  },
  'a tournament': {
    element: <TournamentCard tournament={tournament} gameid={1} />,
    texts: ['Evening\nCup', '₹800', '₹500', '3/ 8filled'],
  },
};

test.each(Object.entries(CONTROLS))('screen readers read all of the button for %s', async (_, { element, texts }) => {
  jest.spyOn(ConfigVantor, 'getConfig').mockReturnValue({
    taxFreeAmount: { promptText: 'No TDS up to ₹%s' },
    tdsInfoBox: { post: { title: 'TDS deducted' } },
  });
  store.dispatch(setWAlletTdsData({ deductions: { isDeducted: true, tdsDeducted: 150 } }));
  await render(<Provider store={store}>{element}</Provider>);
  const [control] = [...screen.queryAllByRole('radio'), ...screen.queryAllByRole('button')];
  for (const text of texts) expect(control).toHaveAccessibleName(text, { exact: false });
});

test('screen readers read how far a withdrawal is that the bank is processing', () => {
  render(<Timeline steps={stepsOf({ transactionId: 1 }, true)} />);
  expect(screen.getAllByRole('img').map(({ props }) => props['aria-label'])).toEqual(['Done', 'Started', 'Not yet']);
});

test('screen readers read the rules on the pictures of "How to play"', async () => {
  render(<HowToPlay data={{}} onClose={ignore} />);
  expect(await screen.findByLabelText(/no six is needed/)).toBeTruthy();
});

const OUTCOMES = {
  'Something went wrong, try again.': (
    <VerificationStatus navigation={{} as never} route={{ params: { hasUserDenied: true } } as never} />
  ),
  'Sit tight! We are processing your withdrawal request for ₹500.00': (
    <WithdrawPending created={{ transactionId: 1, amount: 500 }} method="upi" />
  ),
  'Withdrawal Successful': <WithdrawalStatus data={{ transactionId: 1, transactionStatusId: 8 }} isGst />,
  'Your bank does not know this account.': <InfoBox isError title="Your bank does not know this account." />,
};

test.each(Object.entries(OUTCOMES))('screen readers announce "%s"', async (text, element) => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReset();
  await render(<Provider store={store}>{element}</Provider>);
  expect(announce.mock.calls.map(([announced]) => announced)).toEqual([text]);
});
