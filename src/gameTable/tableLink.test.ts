import { WS_URL } from '@/src/core/environment';
import { battleURLOf, tableLink } from './tableLink';

const seat = `${new URL(WS_URL).origin}/table?__g_key_1_x&playerId=2`;
const page = 'https://game.example';

test.each([
  ['a seat on our server', page + tableLink(seat), seat],
  ['a seat on a foreign server', page + tableLink('wss://evil.example/table?__g_key_1_x&playerId=2'), undefined],
  [
    'another port of our server',
    page + tableLink(seat.replace(new URL(seat).host, `${new URL(seat).hostname}:9999`)),
    undefined,
  ],
  ['a seat with another protocol', page + tableLink(seat.replace('ws', 'http')), undefined],
  ['another page', `${page}/home`, undefined],
  ['nothing', '', undefined],
])('the seat opened by a link to %s', (_, link, battleURL) => expect(battleURLOf(link)).toBe(battleURL));
