import { monthsAgo } from '@/common/graphs/windows';
import type { FmsExerciseResult, FmsScore } from '@/feature/progress/fms/types';
import { menuItemOf } from '@/feature/progress/graphs/menus';
import type { ScoredScreen } from '@/feature/progress/graphs/service';
import type { Graph, GraphEntry } from '@/feature/progress/graphs/types';

/** Splits the time into years, the latest first, because the server returns one year of movement screenings per request. */
export const getFmsDateFilters = (months: number) => {
  const years = Math.max(Math.ceil(months / 12), 1);
  const span = Math.min(months, 12);
  return Array.from({ length: years }, (_, index) => ({
    startDate: monthsAgo((index + 1) * span),
    endDate: monthsAgo(index * span),
  }));
};

/** Converts a score to a number. Lengths are stored as they were typed, so they may contain a comma. */
const toNumber = (score?: FmsScore) => {
  const number = Number.parseFloat(String(score).replace(',', '.'));
  return Number.isNaN(number) ? undefined : number;
};

/** Returns 1 if a clearing test has found pain on at least one side, and 0 if it hasn't. */
const readClearing = ({ leftScore, rightScore }: FmsExerciseResult) => {
  const sides = [leftScore, rightScore].filter((side) => side !== undefined);
  return sides.length > 0 ? Number(sides.some((side) => Number(side) > 0)) : undefined;
};

/** Returns the entries of a graph, the oldest first. A movement screening without the graph's score has no entry. */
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
  // The requested years overlap by one day, so a movement screening on that day is in two responses. The map removes
  // the duplicate.
  return [...new Map(screens.map((screen) => [screen.id, screen])).values()]
    .flatMap((screen) => {
      const value = read(screen);
      return value === undefined ? [] : [{ id: screen.id, date: screen.date, value }];
    })
    .sort((one, other) => (one.date < other.date ? -1 : 1));
};
