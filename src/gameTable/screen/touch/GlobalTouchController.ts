export enum TouchType {
  BOARD = 'TouchType_Board',
  EMOJI_BUTTON = 'TouchType_EmojiButton',
  DICE = 'TouchType_Dice',
  PROFILE_IMAGE = 'TouchType_ProfileImage',
}

export interface TouchedPlayer {
  playerId: number;
}

type TouchHandler = (touched?: TouchedPlayer) => void;
type SwitchHandler = (isOn: boolean) => void;

/** Calls its handlers synchronously, in the order in which they were added. */
class Channel<Value> {
  private handlers: ((value: Value) => void)[] = [];

  add(handler: (value: Value) => void) {
    this.handlers = [...this.handlers, handler];
  }
  remove(handler: (value: Value) => void) {
    const at = this.handlers.indexOf(handler);
    this.handlers = this.handlers.filter((_, index) => index !== at);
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

/** Notifies the table's panels of taps elsewhere, and turns on and off the views that catch such taps. */
export class GlobalTouchController {
  private static instance: GlobalTouchController | undefined;
  private readonly touches = channels<TouchedPlayer | undefined>();
  private readonly switches = channels<boolean>();

  static getInstance(): GlobalTouchController {
    GlobalTouchController.instance ??= new GlobalTouchController();
    return GlobalTouchController.instance;
  }

  enableTouchListeners(types: TouchType[]) {
    for (const type of types) this.switches[type].send(true);
  }
  disableTouchListeners(types: TouchType[]) {
    for (const type of types) this.switches[type].send(false);
  }
  subscribeToTouchListener(type: TouchType, handler: SwitchHandler) {
    this.switches[type].add(handler);
  }
  removeTouchListener(type: TouchType, handler: SwitchHandler) {
    this.switches[type].remove(handler);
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
