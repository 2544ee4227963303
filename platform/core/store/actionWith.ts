/**
 * Like Redux Toolkit's `createAction`, for actions with their fields next to `type` instead of in a `payload`. Pass the
 * creator itself to reducers and sagas, so that they know the action's type.
 */
export function actionWith<Input extends unknown[], Fields extends object>(
  type: string,
  fieldsOf: (...input: Input) => Fields,
) {
  const create = (...input: Input) => ({ type, ...fieldsOf(...input) });
  return Object.assign(create, { type });
}
