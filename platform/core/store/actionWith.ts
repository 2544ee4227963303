/**
 * Returns an action creator, like Redux Toolkit's `createAction`, but puts the fields next to `type` instead of in a
 * `payload`. Pass the creator itself to reducers and sagas: its property `type` tells them which action to handle.
 */
export function actionWith<Input extends unknown[], Fields extends object>(
  type: string,
  fieldsOf: (...input: Input) => Fields,
) {
  const create = (...input: Input) => ({ type, ...fieldsOf(...input) });
  return Object.assign(create, { type });
}
