import { BATTLE_RESULT_TYPE } from './tableValues';

test('a value can be looked up by its name, and the name by its value, as in an enum', () => {
  expect(BATTLE_RESULT_TYPE[BATTLE_RESULT_TYPE.WIN]).toBe('WIN');
});
