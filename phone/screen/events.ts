import { safely } from '../engine/engine';
import type { Family } from './view';

/* What happens to a view is told to React. What comes of a press is drawn before anything else. */

export const priority = { DISCRETE: 2, CONTINUOUS: 8, DEFAULT: 32 };
let current = priority.DEFAULT;
export const currentPriority = () => current;

type Report = (instance: unknown, event: string, value: object) => void;
let report: Report;
export const setReport = (handler: Report) => {
  report = handler;
};
type Drive = (tag: number, event: string, value: object) => void;
/** Some events move something before the app hears of them. */
let drive: Drive = () => undefined;
export const setDriver = (driver: Drive) => {
  drive = driver;
};

/**
 * The app's scripts run on a thread of their own. They hear of what happens some milliseconds later, of all that happened by
 * then at once, and draw after that. So what a finger meets is what still stood on the screen. A journey can have them later.
 */
const { scriptsLate = 4 } = window;
type News = { tag: number; event: string; tell: () => void };
const waiting: News[] = [];
const tellAll = () => {
  for (const { tell } of waiting.splice(0)) safely(tell)();
};
/** Of a movement that goes on only the last place is told. */
const GOING_ON = ['topScroll', 'topTouchMove'];
export const happen = (
  { instance, tag }: Family,
  event: string,
  value: object = {},
  how: keyof typeof priority = 'DISCRETE',
) => {
  drive(tag, event, value);
  const tell = () => {
    current = priority[how];
    try {
      report(instance, event, { target: tag, ...value });
    } finally {
      current = priority.DEFAULT;
    }
  };
  const last = waiting.findLast((news) => news.tag === tag);
  if (last?.event === event && GOING_ON.includes(event)) last.tell = tell;
  else if (waiting.push({ tag, event, tell }) === 1) setTimeout(tellAll, scriptsLate);
};
