import { monthsAgo } from '@/common/graphs/windows';
import type { FmsExerciseResult, FmsScore } from '@/feature/progress/fms/types';
import { menuItemOf } from '@/feature/progress/graphs/menus';
import type { ScoredScreen } from '@/feature/progress/graphs/service';
import type { Graph, GraphEntry } from '@/feature/progress/graphs/types';

/** The server gives a year of movement screens at a time. The newest one comes first. */
export const getFmsDateFilters = (months: number) => {
  const years = Math.max(Math.ceil(months / 12), 1);
  const span = Math.min(months, 12);
  return Array.from({ length: years }, (_, index) => ({
    startDate: monthsAgo((index + 1) * span),
    endDate: monthsAgo(index * span),
  }));
};

/** Lengths are kept as they were typed. */
const toNumber = (score?: FmsScore) => {
  const number = Number.parseFloat(String(score).replace(',', '.'));
  return Number.isNaN(number) ? undefined : number;
};

/** Clearing tests look for pain, which is positive and counts as 1. Pain on one side is enough. */
const readClearing = ({ leftScore, rightScore }: FmsExerciseResult) => {
  const sides = [leftScore, rightScore].filter((side) => side !== undefined);
  return sides.length > 0 ? Number(sides.some((side) => Number(side) > 0)) : undefined;
};

/** What a graph shows of movement screens: one entry for each that has such a score, the oldest first. */
export const getFmsData = (screens: readonly ScoredScreen[], graph: Graph): GraphEntry[] => {
  const [, test, side] = /^(.+?)(Left|Right)?$/.exec(graph.type) ?? [];
  const isClearing = menuItemOf(graph)?.scale === 'sign';
  const read = ({ score, exercises = [] }: ScoredScreen) => {
    if (graph.type === 'totalscore') return score;
    const result = exercises.find(({ type }) => type === test);
    if (!result) return undefined;
    if (side) return toNumber(side === 'Left' ? result.leftScore : result.rightScore);
    return isClearing ? readClearing(result) : toNumber(result.score);
  };
  // A screen of the day on which two years meet comes with both.
  return [...new Map(screens.map((screen) => [screen.id, screen])).values()]
    .flatMap((screen) => {
      const value = read(screen);
      return value === undefined ? [] : [{ id: screen.id, date: screen.date, value }];
    })
    .sort((one, other) => (one.date < other.date ? -1 : 1));
};
