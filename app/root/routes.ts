import type { RouteTable } from '@/common/navigation/types';
import { routes as accomplishments } from '@/feature/accomplishments/routes';
import { routes as bodyStats } from '@/feature/bodyStats/routes';
import { routes as calendarSync } from '@/feature/calendarSync/routes';
import { routes as developerTools } from '@/feature/developerTools/routes';
import { routes as enterprise } from '@/feature/enterprise/routes';
import { routes as extensions } from '@/feature/extensions/routes';
import { routes as fms } from '@/feature/fms/routes';
import { routes as goals } from '@/feature/goals/routes';
import { routes as graphs } from '@/feature/graphs/routes';
import { routes as habits } from '@/feature/habits/routes';
import { routes as login } from '@/feature/login/routes';
import { routes as loginSequence } from '@/feature/loginSequence/routes';
import { routes as more } from '@/feature/more/routes';
import { routes as photos } from '@/feature/photos/routes';
import { routes as profile } from '@/feature/profile/routes';
import { routes as prospectSignUp } from '@/feature/prospectSignUp/routes';
import { routes as resetPassword } from '@/feature/resetPassword/routes';
import { routes as main } from '@/root/main/routes';

/** The screens of all features. A name that isn't here is answered by `MissingScreen`. */
export const routes: RouteTable = {
  ...accomplishments,
  ...bodyStats,
  ...calendarSync,
  ...developerTools,
  ...enterprise,
  ...extensions,
  ...fms,
  ...goals,
  ...graphs,
  ...habits,
  ...login,
  ...loginSequence,
  ...main,
  ...more,
  ...photos,
  ...profile,
  ...prospectSignUp,
  ...resetPassword,
};
