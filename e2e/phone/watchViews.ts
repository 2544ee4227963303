import { Platform, StyleSheet } from 'react-native';

/**
 * React's test renderer accepts views that fail on a phone: some never appear, ignore touches, or lose their contents.
 * This module finds them while a test runs. It presents itself to React as the developer tools, to which React reports
 * every update of the screen, so it must load before the renderer. It then checks the views of each update.
 */

/** The faults found, each with the components in which it occurs. Tests expect that there are none. */
export const faults = new Set<string>();

/** React's internal record of an element: a component, or a native view such as `View` or `TextInput`. */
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
  /** Stays the same in all updates while the view exists. */
  key: object;
  type: unknown;
  props: Fiber['memoizedProps'];
  style: Record<string, unknown>;
  parent?: View;
  fiber: Fiber;
}
const NATIVE_VIEW_TAG = 5;

/** Returns all native views on the screen, parents first. */
function viewsOf(root: Fiber): View[] {
  const views: View[] = [];
  const visit = (first: Fiber | null, parent?: View) => {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const { tag, type, stateNode: key, memoizedProps: props } = fiber;
      const view = tag === NATIVE_VIEW_TAG ? { key, type, props, style: styleOf(props), parent, fiber } : parent;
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
  for (let current: View | undefined = view; current; current = current.parent) yield current;
}

const TOUCH_HANDLER = /^on(Touch|Responder|Pointer|Click|StartShould|MoveShould)/;

/** Whether the phone puts the view's children into it. For speed, it puts those of many views into the parent. */
function holdsChildren({ props, style }: View) {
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
    Object.keys(props).some((name) => TOUCH_HANDLER.test(name) && props[name])
  );
}

let previousViews = new Map<object, View>();

function checkViews(views: View[]) {
  // If an update changes whether a view holds its children, the phone moves them, which resets them: a field loses its
  // focus.
  for (const view of views) {
    const old = previousViews.get(view.key);
    if (view.type === 'View' && old?.fiber.child && view.fiber.child && holdsChildren(old) !== holdsChildren(view))
      faults.add(
        `A view whose children are moved when it updates, as it lacks collapsable={false}: ${componentPathOf(view)}`,
      );
  }
  if (Platform.OS === 'ios') {
    const [, secondModal] = views.filter(({ type }) => type === 'Modal');
    if (secondModal)
      faults.add(`A second Modal never appears, and nothing can be touched: ${componentPathOf(secondModal)}`);
    const fields = views.filter(({ type, props }) => type === 'TextInput' && props.editable !== false);
    const untouchable = fields.find((field) => [...selfAndAncestors(field)].some(({ style }) => style.opacity === 0));
    if (untouchable) faults.add(`A field in a view with opacity 0 ignores touches: ${componentPathOf(untouchable)}`);
  }
  previousViews = new Map(views.map((view) => [view.key, view]));
}

// The object through which React talks to its developer tools. Jest's preset for Expo has created it, but disabled.
Object.assign(Reflect.get(globalThis, '__REACT_DEVTOOLS_GLOBAL_HOOK__'), {
  isDisabled: false,
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot: (_id: number, { current }: { current: Fiber }) => checkViews(viewsOf(current)),
  onCommitFiberUnmount() {},
});
