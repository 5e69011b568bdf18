import { createChannel } from '@/core/channel/createChannel';
import type { SummaryProps } from '@/feature/progress/celebration/types';

export const SHOW_SUMMARY = 'showSummary';

type Observer = (summary: SummaryProps) => void;

const kinds: readonly unknown[] = [SHOW_SUMMARY];
const summaries = createChannel<SummaryProps>();

/** Returns the function that ends it. */
export const observe = (type: typeof SHOW_SUMMARY, observer: Observer) => {
  if (typeof type !== 'string') throw new Error(`Type must be a string instead ${typeof type} found`);
  if (!kinds.includes(type)) throw new Error(`Unknow type ${type}. Type must be one of ${kinds.join()}`);
  if (typeof observer !== 'function') throw new Error(`observer must be a function instead ${typeof observer} found`);
  return summaries.listen(observer);
};

/** Leads to the overlay that celebrates over whatever is open. */
export const summaryScreen = { show: summaries.send };
