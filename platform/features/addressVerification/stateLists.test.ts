import { searchStates, stateLists } from './stateLists';

const FILE = { Assam: {}, Karnataka: {}, Kerala: {}, 'Tamil Nadu': {} };

test('banned states are listed separately, whatever their letter case', () => {
  expect(stateLists(FILE, ['ASSAM', 'Odisha'])).toEqual({
    allowed: ['Karnataka', 'Kerala', 'Tamil Nadu'],
    restricted: ['ASSAM', 'Odisha'],
  });
});

test.each([[undefined], [null], ['<html>'], [{}]])('%p is not a location file', (file) => {
  expect(stateLists(file)).toBeUndefined();
});

test.each([
  [' ka', ['Karnataka'], []],
  ['A', [], ['Assam']],
  ['', ['Karnataka', 'Kerala', 'Tamil Nadu'], ['Assam']],
])('searching for "%s" filters both lists', (searched, allowed, restricted) => {
  const lists = stateLists(FILE, ['Assam']);
  expect(lists && searchStates(lists, searched)).toEqual({ allowed, restricted });
});
