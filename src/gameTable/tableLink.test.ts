import { WS_URL } from '@/src/core/environment';
import { battleURLOf, tableLink } from './tableLink';

const seat = `${new URL(WS_URL).origin}/table?__g_key_1_x&playerId=2`;
const page = 'https://game.example';

test.each([
  ['a seat at our server', page + tableLink(seat), seat],
  ['a seat at a foreign server', page + tableLink('wss://evil.example/table?__g_key_1_x&playerId=2'), undefined],
  [
    'another program on our host',
    page + tableLink(seat.replace(new URL(seat).host, `${new URL(seat).hostname}:9999`)),
    undefined,
  ],
  ['another protocol', page + tableLink(seat.replace('ws', 'http')), undefined],
  ['another page', `${page}/home`, undefined],
  ['no address', '', undefined],
])('%s', (_, link, battleURL) => expect(battleURLOf(link)).toBe(battleURL));
