import { safely } from '../engine/engine';
import type { Family } from './view';

/* Reports events to React, with their priority: React renders the effects of a press before anything else. */

export const priority = { DISCRETE: 2, CONTINUOUS: 8, DEFAULT: 32 };
let current = priority.DEFAULT;
export const currentPriority = () => current;

type Report = (instance: unknown, event: string, value: object) => void;
let report: Report;
export const setReport = (handler: Report) => {
  report = handler;
};
type Drive = (tag: number, event: string, value: object) => void;
/** Runs before the app gets an event, because some events control native animations. */
let drive: Drive = () => undefined;
export const setDriver = (driver: Drive) => {
  drive = driver;
};

/**
 * The delay in milliseconds before the app gets events. On a phone, the app's JavaScript runs on its own thread: it gets events
 * a little later, several at once, and renders after that. So a finger always touches what is still on the screen. End-to-end
 * tests can set a longer delay.
 */
const { scriptsLate = 4 } = window;
type PendingEvent = { tag: number; event: string; deliver: () => void };
const waiting: PendingEvent[] = [];
const deliverAll = () => {
  for (const { deliver } of waiting.splice(0)) safely(deliver)();
};
/** Continuous events, of which only the latest is reported. */
const GOING_ON = ['topScroll', 'topTouchMove'];
export const happen = (
  { instance, tag }: Family,
  event: string,
  value: object = {},
  how: keyof typeof priority = 'DISCRETE',
) => {
  drive(tag, event, value);
  const deliver = () => {
    current = priority[how];
    try {
      report(instance, event, { target: tag, ...value });
    } finally {
      current = priority.DEFAULT;
    }
  };
  const last = waiting.findLast((pending) => pending.tag === tag);
  if (last?.event === event && GOING_ON.includes(event)) last.deliver = deliver;
  else if (waiting.push({ tag, event, deliver }) === 1) setTimeout(deliverAll, scriptsLate);
};
