import { strings } from '@/core/strings/strings';
import type { FmsExerciseDef, FmsScore, FmsSide } from '@/feature/progress/fms/types';

const { positive, negative } = strings.fms.scores;

/** Returns the scores to choose from, the best first. Lengths are typed instead. */
export const scoresOf = ({ input }: FmsExerciseDef) => (input === 'int' ? [3, 2, 1, 0] : [1, 0]);

/** Formats a score for a row. Returns an empty text if there is no score. */
export const convertValue = ({ input }: FmsExerciseDef, value?: FmsScore) => {
  if (value === undefined) return '';
  if (input !== 'pass') return String(value);
  return value === 1 ? '+' : '-';
};

/** Formats a score for screen readers. */
export const nameOf = (test: FmsExerciseDef, value?: FmsScore) => {
  if (value === undefined || test.input !== 'pass') return convertValue(test, value);
  return value === 1 ? positive : negative;
};

export const sidesOf = ({ format }: FmsExerciseDef): FmsSide[] =>
  format === 'single' ? ['leftScore'] : ['leftScore', 'rightScore'];

export const titleOf = ({ displayName, format }: FmsExerciseDef, side: FmsSide) =>
  format === 'single' ? displayName : `${displayName}, ${strings.fms.sides[side]}`;
