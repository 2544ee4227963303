import { BATTLE_RESULT_TYPE } from './tableValues';

test("a result's name can be looked up by its number", () => {
  expect(BATTLE_RESULT_TYPE[BATTLE_RESULT_TYPE.WIN]).toBe('WIN');
});
