import { Platform, StyleSheet } from 'react-native';

/**
 * React's test renderer accepts views that fail on a phone: some never appear, ignore touches, or lose their contents.
 * This module checks each update of the screen for them. It must load before the renderer.
 */

/** The problems found, each with the components in which it occurs. */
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

/** Returns the components around a view, such as "BottomSheet < PaymentFailed". */
function componentPathOf({ fiber }: View) {
  const names: string[] = [];
  for (let owner = fiber._debugOwner; owner && names.length < 3; owner = owner._debugOwner) {
    const name = (owner.type as { name?: string } | null)?.name;
    if (name) names.push(name);
  }
  return names.join(' < ');
}

function* selfAndAncestors(view: View) {
  for (let at: View | undefined = view; at; at = at.parent) yield at;
}

const HANDLER = /^on(Touch|Responder|Pointer|Click|StartShould|MoveShould)/;

/** Whether the phone creates a native view. If not, its children move to the parent's view. */
function hasNativeView({ props, style }: View) {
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

let previousViews = new Map<object, View>();

function checkViews(views: View[]) {
  for (const view of views) {
    const old = previousViews.get(view.key);
    if (view.type === 'View' && old?.fiber.child && view.fiber.child && hasNativeView(old) !== hasNativeView(view))
      faults.add(`What it holds changes its parent, for want of collapsable={false}: ${componentPathOf(view)}`);
  }
  if (Platform.OS === 'ios') {
    const [, second] = views.filter(({ type }) => type === 'Modal');
    if (second) faults.add(`A second Modal never appears, and nothing can be touched: ${componentPathOf(second)}`);
    const fields = views.filter(({ type, props }) => type === 'TextInput' && props.editable !== false);
    const dead = fields.find((field) => [...selfAndAncestors(field)].some(({ style }) => style.opacity === 0));
    if (dead) faults.add(`A field without opacity takes no touch: ${componentPathOf(dead)}`);
  }
  previousViews = new Map(views.map((view) => [view.key, view]));
}

Object.assign(Reflect.get(globalThis, '__REACT_DEVTOOLS_GLOBAL_HOOK__'), {
  isDisabled: false,
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot: (_id: number, { current }: { current: Fiber }) => checkViews(viewsOf(current)),
  onCommitFiberUnmount() {},
});
