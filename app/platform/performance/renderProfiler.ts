import type { RenderReport } from './types';

type Handlers = { onReport: (report: RenderReport) => void; onError: (error: unknown) => void };
/** A press, as phones and browsers time it. */
export type PressEvent = { nativeEvent: { timestamp?: number; timeStamp?: number } };

/** A screen that opens later than that was reached some other way. */
const LONGEST_JOURNEY = 30_000;
/** Some phones stop the clock of their touches while they sleep. A press that seems older was timed by such a one. */
const LONGEST_PRESS = 5_000;

/** A busy app hears late of a press. */
const timeOf = (press?: PressEvent) => {
  const now = performance.now();
  const pressed = press?.nativeEvent.timestamp ?? press?.nativeEvent.timeStamp ?? now;
  return pressed <= now && now - pressed < LONGEST_PRESS ? pressed : now;
};

let handlers: Handlers | undefined;
/** What the user did last that leads somewhere: to the next screen that opens, or to the open one that is named. */
let journey: { source: string; startedAt: number; instanceId?: string } | undefined;

/** Times the ways of the user through the app. Until it is enabled, it measures nothing. */
export const renderProfiler = {
  enable(next: Handlers) {
    handlers = next;
    return () => {
      handlers = undefined;
    };
  },

  start(source: string, press?: PressEvent) {
    journey = { source, startedAt: timeOf(press) };
  },

  /** Begins a journey to a screen that is already open, and that what the user did draws anew. */
  restart(source: string, instanceId: string) {
    journey = { source, startedAt: performance.now(), instanceId };
  },

  /** A screen stands there and can be used. */
  rendered(destinationScreen: string, renderPassName: string, instanceId: string, isFirst: boolean) {
    if (!handlers || !journey || (journey.instanceId ? journey.instanceId !== instanceId : !isFirst)) return;
    const { source, startedAt } = journey;
    journey = undefined;
    const timeToRenderMillis = performance.now() - startedAt;
    if (timeToRenderMillis > LONGEST_JOURNEY) return;
    try {
      handlers.onReport({ source, destinationScreen, renderPassName, timeToRenderMillis });
    } catch (error) {
      handlers.onError(error);
    }
  },
};
