import { Gestures } from 'react-native-gesture-handler/lib/typescript/web/Gestures';
import { GestureHandlerWebDelegate } from 'react-native-gesture-handler/lib/typescript/web/tools/GestureHandlerWebDelegate';
import InteractionManager from 'react-native-gesture-handler/lib/typescript/web/tools/InteractionManager';
import NodeManager from 'react-native-gesture-handler/lib/typescript/web/tools/NodeManager';
import { emit } from '../engine/engine';
import { otherThread } from '../engine/otherThread';
import { viewOf } from '../screen/view';
import { cancelTouches, holdScroll } from './touch';

/* Recognizes gestures with the gesture library's code for browsers, and reports them like the library's native code on
   phones. */

type Config = Record<string, any>;
const [FAILED, BEGAN, ACTIVE, END] = [1, 2, 4, 5];

const update = (tag: number, config: Config) => {
  const handler = NodeManager.getHandler(tag);
  handler.updateGestureConfig(config as any);
  InteractionManager.instance.configureInteractions(handler, config as any);
};
/** Allows scrolling in one direction on a view whose gesture only uses the other direction. */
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
      const createListener = (event: string) => (given: { nativeEvent: object }) => {
        const { target, ...rest } = given.nativeEvent as Config;
        // The gesture has been recognized, so the app gets no more touch events for these fingers.
        if (rest.state === ACTIVE && rest.oldState) {
          cancelTouches();
          if (!isScroller) holdScroll();
        }
        emit(event, { ...rest, target: found.family.tag });
      };
      const events = {
        onGestureHandlerEvent: createListener('onGestureHandlerEvent'),
        onGestureHandlerStateChange: createListener('onGestureHandlerStateChange'),
      };
      const { touchAction } = found.element.style;
      handler.init(found.element, { current: events });
      if (isScroller) found.element.style.touchAction = touchAction;
      else leaveScrolling(found.element, configs.get(tag)!);
    };
    // The view may be created in the same update, a moment later.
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
      // The gesture was never attached to a view.
    }
  },
  flushOperations() {},
};
