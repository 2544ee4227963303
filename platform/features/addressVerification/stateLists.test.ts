/*
 * Checks how states are divided into allowed and banned ones, when there is no list at all, and
 * how a search narrows both lists.
 */
import { searchStates, stateLists } from './stateLists';

/** The coordinates in the location file, by state. */
const COORDINATES = { Assam: {}, Karnataka: {}, Kerala: {}, 'Tamil Nadu': {} };

// `restricted` is the list of bans as given: "ASSAM" keeps its capitals, and Odisha appears
// although it has no coordinates.
test('banned states are listed separately, whatever their letter case', () => {
  expect(stateLists(COORDINATES, ['ASSAM', 'Odisha'])).toEqual({
    allowed: ['Karnataka', 'Kerala', 'Tamil Nadu'],
    restricted: ['ASSAM', 'Odisha'],
  });
});

test.each([[undefined], [null], ['<html>'], [{}]])('%p contains no states', (coordinates) => {
  expect(stateLists(coordinates)).toBeUndefined();
});

// A name must begin with the search text, so "A" finds Assam but not Kerala, which only contains
// the letter.
test.each([
  [' ka', ['Karnataka'], []],
  ['A', [], ['Assam']],
  ['', ['Karnataka', 'Kerala', 'Tamil Nadu'], ['Assam']],
])('searching for "%s" filters both lists', (searchText, allowed, restricted) => {
  const lists = stateLists(COORDINATES, ['Assam']);
  expect(lists && searchStates(lists, searchText)).toEqual({ allowed, restricted });
});
