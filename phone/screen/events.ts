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

/** What an event brings about is told after it, as it is from another thread. */
const told: (() => void)[] = [];
let isTelling = false;
const tellAll = safely(() => {
  isTelling = true;
  try {
    for (let next = told.shift(); next; next = told.shift()) next();
  } finally {
    isTelling = false;
  }
});
export const happen = (
  { instance, tag }: Family,
  event: string,
  value: object = {},
  how: keyof typeof priority = 'DISCRETE',
) => {
  told.push(() => {
    current = priority[how];
    try {
      drive(tag, event, value);
      report(instance, event, { target: tag, ...value });
    } finally {
      current = priority.DEFAULT;
    }
  });
  if (!isTelling) tellAll();
};
