import { Gestures } from 'react-native-gesture-handler/lib/typescript/web/Gestures';
import { GestureHandlerWebDelegate } from 'react-native-gesture-handler/lib/typescript/web/tools/GestureHandlerWebDelegate';
import InteractionManager from 'react-native-gesture-handler/lib/typescript/web/tools/InteractionManager';
import NodeManager from 'react-native-gesture-handler/lib/typescript/web/tools/NodeManager';
import { emit } from '../engine/engine';
import { otherThread } from '../engine/otherThread';
import { viewOf } from '../screen/view';
import { cancelTouches, holdScroll } from './touch';

/* Gestures are found by the gesture library's own half for browsers, and told as its halves for phones do. */

type Config = Record<string, any>;
const [FAILED, BEGAN, ACTIVE, END] = [1, 2, 4, 5];

const update = (tag: number, config: Config) => {
  const handler = NodeManager.getHandler(tag);
  handler.updateGestureConfig(config as any);
  InteractionManager.instance.configureInteractions(handler, config as any);
};
/** Scrolling goes on where a gesture only wants the other way. */
const leaveScrolling = (
  element: HTMLElement,
  { activeOffsetXStart, activeOffsetXEnd, activeOffsetYStart, activeOffsetYEnd }: Config,
) => {
  const isAcross = activeOffsetXStart !== undefined || activeOffsetXEnd !== undefined;
  const isDown = activeOffsetYStart !== undefined || activeOffsetYEnd !== undefined;
  if (isAcross !== isDown) element.style.touchAction = isAcross ? 'pan-y' : 'pan-x';
};

otherThread.setGestureState = (tag: number, state: number) => {
  const handler = NodeManager.getHandler(tag);
  if (state === BEGAN) handler.begin();
  if (state === ACTIVE) handler.activate(true);
  if (state === FAILED) handler.fail();
  if (state === END) handler.end();
};

const configs = new Map<number, Config>();
const waiting = new Set<() => void>();
export const gestureModule = {
  install: () => true,
  handleSetJSResponder() {},
  handleClearJSResponder() {},
  createGestureHandler: (name: keyof typeof Gestures, tag: number, config: Config) => {
    const Handler = Gestures[name] as any;
    NodeManager.createGestureHandler(tag, new Handler(new GestureHandlerWebDelegate()));
    configs.set(tag, config);
    update(tag, config);
  },
  attachGestureHandler: (tag: number, view: number) => {
    const attach = () => {
      const found = viewOf(view);
      if (!found || !configs.has(tag)) return;
      const handler = NodeManager.getHandler(tag) as any;
      const isScroller = handler.constructor.name.startsWith('NativeView');
      const tell = (event: string) => (given: { nativeEvent: object }) => {
        const { target, ...rest } = given.nativeEvent as Config;
        // From now on the fingers are the gesture's.
        if (rest.state === ACTIVE && rest.oldState) {
          cancelTouches();
          if (!isScroller) holdScroll();
        }
        emit(event, { ...rest, target: found.family.tag });
      };
      const events = {
        onGestureHandlerEvent: tell('onGestureHandlerEvent'),
        onGestureHandlerStateChange: tell('onGestureHandlerStateChange'),
      };
      const { touchAction } = found.element.style;
      handler.init(found.element, { current: events });
      if (isScroller) found.element.style.touchAction = touchAction;
      else leaveScrolling(found.element, configs.get(tag)!);
    };
    // The view may come with the same commit.
    if (viewOf(view)) attach();
    else {
      waiting.add(attach);
      queueMicrotask(() => waiting.delete(attach) && attach());
    }
  },
  updateGestureHandler: (tag: number, config: Config) => {
    configs.set(tag, config);
    update(tag, config);
  },
  dropGestureHandler: (tag: number) => {
    configs.delete(tag);
    try {
      NodeManager.dropGestureHandler(tag);
    } catch {
      // It never had a view.
    }
  },
  flushOperations() {},
};
