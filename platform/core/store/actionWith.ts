/**
 * The toolkit's `createAction` for actions whose fields stand beside the type, not in a `payload`. Reducers and
 * watchers are given the creator itself and know by it what the action carries.
 */
export function actionWith<Input extends unknown[], Fields extends object>(
  type: string,
  fieldsOf: (...input: Input) => Fields,
) {
  const create = (...input: Input) => ({ type, ...fieldsOf(...input) });
  return Object.assign(create, { type });
}
