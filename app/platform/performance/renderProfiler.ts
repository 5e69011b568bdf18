import type { RenderReport } from './types';

type Handlers = { onReport: (report: RenderReport) => void; onError: (error: unknown) => void };
/** A press event. Phones and browsers use different names for its time. */
export type PressEvent = { nativeEvent: { timestamp?: number; timeStamp?: number } };

/** In milliseconds. If a screen takes longer to open, something else than the press has opened it. */
const LONGEST_JOURNEY = 30_000;
/**
 * In milliseconds. On some phones, the clock for touches stops during sleep. A press that seems older than this comes from such
 * a phone.
 */
const LONGEST_PRESS = 5_000;

/** The time of a press. A busy app gets the event late, so the event's own time is more precise. */
const timeOf = (press?: PressEvent) => {
  const now = performance.now();
  const pressed = press?.nativeEvent.timestamp ?? press?.nativeEvent.timeStamp ?? now;
  return pressed <= now && now - pressed < LONGEST_PRESS ? pressed : now;
};

let handlers: Handlers | undefined;
/**
 * The user's last action that opens a screen. It counts for the next screen that opens, or for the already open screen
 * with this `instanceId`.
 */
let journey: { source: string; startedAt: number; instanceId?: string } | undefined;

/** Measures the time from a user's action until the next screen is ready. Does nothing until it is enabled. */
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

  /** Starts a measurement for a screen that is already open and renders again after the user's action. */
  restart(source: string, instanceId: string) {
    journey = { source, startedAt: performance.now(), instanceId };
  },

  /** Call this when a screen has rendered and is ready for use. */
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
