import { searchStates, stateLists } from './stateLists';

const FILE = { Assam: {}, Karnataka: {}, Kerala: {}, 'Tamil Nadu': {} };

test('a banned state is kept apart, in whatever letters it is written', () => {
  expect(stateLists(FILE, ['ASSAM', 'Odisha'])).toEqual({
    allowed: ['Karnataka', 'Kerala', 'Tamil Nadu'],
    restricted: ['ASSAM', 'Odisha'],
  });
});

test.each([[undefined], [null], ['<html>'], [{}]])('%p is no location file', (file) => {
  expect(stateLists(file)).toBeUndefined();
});

test.each([
  [' ka', ['Karnataka'], []],
  ['A', [], ['Assam']],
  ['', ['Karnataka', 'Kerala', 'Tamil Nadu'], ['Assam']],
])('"%s" finds', (searched, allowed, restricted) => {
  const lists = stateLists(FILE, ['Assam']);
  expect(lists && searchStates(lists, searched)).toEqual({ allowed, restricted });
});
