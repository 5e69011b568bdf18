import { createChannel } from '@/core/channel/createChannel';
import type { SummaryProps } from '@/feature/progress/celebration/types';

export const SHOW_SUMMARY = 'showSummary';

type Observer = (summary: SummaryProps) => void;

const kinds: readonly unknown[] = [SHOW_SUMMARY];
const summaries = createChannel<SummaryProps>();

/** Calls `observer` for each summary to show. Returns a function that removes the observer. */
export const observe = (type: typeof SHOW_SUMMARY, observer: Observer) => {
  if (typeof type !== 'string') throw new Error(`Type must be a string instead ${typeof type} found`);
  if (!kinds.includes(type)) throw new Error(`Unknow type ${type}. Type must be one of ${kinds.join()}`);
  if (typeof observer !== 'function') throw new Error(`observer must be a function instead ${typeof observer} found`);
  return summaries.listen(observer);
};

/** Shows a summary above all screens. */
export const summaryScreen = { show: summaries.send };
