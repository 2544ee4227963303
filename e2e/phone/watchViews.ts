import { Platform, StyleSheet } from 'react-native';

/**
 * React forgives what phones do not: they draw views of their own for ours, and some never appear, take no touch, or
 * lose what they hold. This looks at each change of the screen. It has to load before React's renderer.
 */

/** What a real phone would not have taken, and where. */
export const faults = new Set<string>();

interface Fiber {
  tag: number;
  type: unknown;
  stateNode: object;
  memoizedProps: Record<string, unknown>;
  child: Fiber | null;
  sibling: Fiber | null;
  _debugOwner?: Fiber | null;
}
interface View {
  key: object;
  type: unknown;
  props: Fiber['memoizedProps'];
  style: Record<string, unknown>;
  parent?: View;
  fiber: Fiber;
}
const HOST = 5;

function viewsOf(root: Fiber): View[] {
  const views: View[] = [];
  const visit = (first: Fiber | null, parent?: View) => {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const { tag, type, stateNode: key, memoizedProps: props } = fiber;
      const view = tag === HOST ? { key, type, props, style: styleOf(props), parent, fiber } : parent;
      if (view && view !== parent) views.push(view);
      visit(fiber.child, view);
    }
  };
  visit(root);
  return views;
}

const styleOf = ({ style }: Fiber['memoizedProps']) => (StyleSheet.flatten(style as object) ?? {}) as View['style'];

/** "BottomSheet < Sheet < LocationSheet" */
function placeOf({ fiber }: View) {
  const names: string[] = [];
  for (let owner = fiber._debugOwner; owner && names.length < 3; owner = owner._debugOwner) {
    const name = (owner.type as { name?: string } | null)?.name;
    if (name) names.push(name);
  }
  return names.join(' < ');
}

function* linesOf(view: View) {
  for (let at: View | undefined = view; at; at = at.parent) yield at;
}

const HANDLER = /^on(Touch|Responder|Pointer|Click|StartShould|MoveShould)/;

/** Else the phone does without the view, and what lies in it goes to the parent. */
function isKept({ props, style }: View) {
  const { pointerEvents = style.pointerEvents } = props;
  return (
    props.collapsable === false ||
    Boolean(props.accessible || props.nativeID || props['aria-hidden'] || props.accessibilityElementsHidden) ||
    (props.importantForAccessibility ?? 'auto') !== 'auto' ||
    pointerEvents === 'none' ||
    pointerEvents === 'box-only' ||
    (style.opacity ?? 1) !== 1 ||
    (style.overflow ?? 'visible') !== 'visible' ||
    style.display === 'none' ||
    Boolean(style.transform || style.elevation || style.shadowColor) ||
    style.zIndex !== undefined ||
    Object.keys(props).some((name) => HANDLER.test(name) && props[name])
  );
}

let before = new Map<object, View>();

function look(views: View[]) {
  for (const view of views) {
    const old = before.get(view.key);
    if (view.type === 'View' && old?.fiber.child && view.fiber.child && isKept(old) !== isKept(view))
      faults.add(`What it holds changes its parent, for want of collapsable={false}: ${placeOf(view)}`);
  }
  if (Platform.OS === 'ios') {
    const [, second] = views.filter(({ type }) => type === 'Modal');
    if (second) faults.add(`A second Modal never appears, and nothing can be touched: ${placeOf(second)}`);
    const fields = views.filter(({ type, props }) => type === 'TextInput' && props.editable !== false);
    const dead = fields.find((field) => [...linesOf(field)].some(({ style }) => style.opacity === 0));
    if (dead) faults.add(`A field without opacity takes no touch: ${placeOf(dead)}`);
  }
  before = new Map(views.map((view) => [view.key, view]));
}

Object.assign(Reflect.get(globalThis, '__REACT_DEVTOOLS_GLOBAL_HOOK__'), {
  isDisabled: false,
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot: (_id: number, { current }: { current: Fiber }) => look(viewsOf(current)),
  onCommitFiberUnmount() {},
});
