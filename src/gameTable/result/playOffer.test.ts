import type { BattleTile } from '@/protocol/lobbyRecords';
import type { REMATCH_BTN_SOURCE } from '@/src/core/enumerations';
import type { BlockStatus, Entered } from '@/src/network/lobbyCalls';
import { playOffer } from './playOffer';

const mockDone: string[] = [];
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  passLocationGate: async () => 'passed',
  openAddCash: () => mockDone.push('add cash'),
}));
jest.mock('@/device/messages', () => ({
  ...jest.requireActual('@/device/messages'),
  showToast: (text: string) => mockDone.push(text),
}));
jest.mock('../leaveTable', () => ({
  leaveTable: () => {},
  leaveTableForHome: () => mockDone.push('home'),
}));
let mockStatus: BlockStatus;
jest.mock('@/src/network/lobbyCalls', () => ({
  ...jest.requireActual('@/src/network/lobbyCalls'),
  cumulativeAPI: async () => ({ isError: false, data: {} }),
  blockStatus: async ({ fee }: Entered) => ({ isError: false, data: fee === 50 ? mockStatus : {} }),
}));

const REFUSAL = 'Your match starts soon.';

test.each<[string, BlockStatus, string[]]>([
  ['may begin', {}, ['add cash']],
  ['would be refused', { hindrance: REFUSAL }, [REFUSAL, 'home']],
])('an offered battle for which money is missing, and that %s', async (_, status, done) => {
  mockStatus = status;
  mockDone.length = 0;
  const tile = { battleID: 7, entryValue: 50, isInsufficientFund: true, addCashRequired: 25 } as BattleTile;
  await playOffer({ tile, source: 'END_GAME_SCREEN' as REMATCH_BTN_SOURCE });
  expect(mockDone).toEqual(done);
});
