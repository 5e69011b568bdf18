import { strings } from '@/core/strings/strings';
import type { FmsExerciseDef, FmsTest, FmsType } from '@/feature/progress/fms/types';

type Section = { title: string; data: FmsExerciseDef[] };

const define = (
  name: FmsTest,
  format: FmsExerciseDef['format'],
  input: FmsExerciseDef['input'] = 'int',
  clearingExercise?: FmsExerciseDef,
): FmsExerciseDef => ({ name, displayName: strings.fms.tests[name], format, input, clearingExercise });

const { balance, mobility, patterns, stability } = strings.fms.sections;

const shoulderMobility = define(
  'shoulderMobility',
  'double',
  'int',
  define('shoulderMobilityClearing', 'double', 'pass'),
);

/** The tests of each type, in the order in which they are done. */
export const fmsTests: Record<FmsType, Section[]> = {
  full: [
    {
      title: patterns,
      data: [define('deepSquat', 'single'), define('hurdleStep', 'double'), define('inlineLunge', 'double')],
    },
    { title: mobility, data: [shoulderMobility, define('activeStraightLegRaise', 'double')] },
    {
      title: stability,
      data: [
        define('trunkStabilityPushUp', 'single', 'int', define('extensionClearing', 'single', 'pass')),
        define('rotaryStability', 'double', 'int', define('flexionClearing', 'single', 'pass')),
      ],
    },
  ],
  modified: [
    {
      title: mobility,
      data: [
        define('activeStraightLegRaise', 'double', 'int', define('activeStraightLegRaiseClearing', 'double', 'pass')),
        shoulderMobility,
      ],
    },
    {
      title: balance,
      data: [
        define('forwardReach', 'double', 'length'),
        define('ankleMobilityClearing', 'double', 'pass', define('anklePainClearing', 'double', 'pass')),
      ],
    },
  ],
};
