import { BATTLE_RESULT_TYPE } from './tableValues';

test('a table of values works like an enum: it returns the name of a number', () => {
  expect(BATTLE_RESULT_TYPE[BATTLE_RESULT_TYPE.WIN]).toBe('WIN');
});
