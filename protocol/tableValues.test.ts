import { BATTLE_RESULT_TYPE } from './tableValues';

test("a result's number leads back to its name", () => {
  expect(BATTLE_RESULT_TYPE[BATTLE_RESULT_TYPE.WIN]).toBe('WIN');
});
