export enum TouchType {
  BOARD = 'TouchType_Board',
  EMOJI_BUTTON = 'TouchType_EmojiButton',
  DICE = 'TouchType_Dice',
  PROFILE_IMAGE = 'TouchType_ProfileImage',
}

/** Whose die or picture was tapped. */
export interface TouchedPlayer {
  playerId: number;
}

type TouchHandler = (touched?: TouchedPlayer) => void;
type EnabledHandler = (isEnabled: boolean) => void;

/** A list of handlers, which are called synchronously in the order in which they were added. */
class Channel<Value> {
  private handlers: ((value: Value) => void)[] = [];

  add(handler: (value: Value) => void) {
    this.handlers = [...this.handlers, handler];
  }
  remove(handler: (value: Value) => void) {
    const removedIndex = this.handlers.indexOf(handler);
    this.handlers = this.handlers.filter((_, index) => index !== removedIndex);
  }
  send(value: Value) {
    for (const handler of this.handlers) handler(value);
  }
}

const channels = <Value>(): Record<TouchType, Channel<Value>> => ({
  [TouchType.BOARD]: new Channel(),
  [TouchType.EMOJI_BUTTON]: new Channel(),
  [TouchType.DICE]: new Channel(),
  [TouchType.PROFILE_IMAGE]: new Channel(),
});

/**
 * Lets taps at the table open and close the emoji panels. It carries two kinds of messages:
 * - "Touch events" report each tap on a part of the table. The panels subscribe to them.
 * - "Touch listeners" are invisible views that catch taps, such as `BoardTouchListener`. An open panel enables them.
 */
export class GlobalTouchController {
  private static instance: GlobalTouchController | undefined;
  private readonly touches = channels<TouchedPlayer | undefined>();
  private readonly listenersEnabled = channels<boolean>();

  static getInstance(): GlobalTouchController {
    GlobalTouchController.instance ??= new GlobalTouchController();
    return GlobalTouchController.instance;
  }

  enableTouchListeners(types: TouchType[]) {
    for (const type of types) this.listenersEnabled[type].send(true);
  }
  disableTouchListeners(types: TouchType[]) {
    for (const type of types) this.listenersEnabled[type].send(false);
  }
  subscribeToTouchListener(type: TouchType, handler: EnabledHandler) {
    this.listenersEnabled[type].add(handler);
  }
  removeTouchListener(type: TouchType, handler: EnabledHandler) {
    this.listenersEnabled[type].remove(handler);
  }

  emitTouchEvent(type: TouchType, touched?: TouchedPlayer) {
    this.touches[type].send(touched);
  }
  subscribeToTouchEvent(types: TouchType[], handler: TouchHandler) {
    for (const type of types) this.touches[type].add(handler);
  }
  removeTouchEventSubscriber(types: TouchType[], handler: TouchHandler) {
    for (const type of types) this.touches[type].remove(handler);
  }
}
