import type { RouteTable } from '@/common/navigation/types';
import { routes as accomplishments } from '@/feature/accomplishments/routes';
import { routes as attachments } from '@/feature/attachments/routes';
import { routes as bodyStats } from '@/feature/bodyStats/routes';
import { routes as calendarSync } from '@/feature/calendarSync/routes';
import { routes as cardio } from '@/feature/cardio/routes';
import { routes as clients } from '@/feature/clients/routes';
import { routes as developerTools } from '@/feature/developerTools/routes';
import { routes as enterprise } from '@/feature/enterprise/routes';
import { routes as exerciseDetails } from '@/feature/exerciseDetails/routes';
import { routes as exertion } from '@/feature/exertion/routes';
import { routes as extensions } from '@/feature/extensions/routes';
import { routes as fms } from '@/feature/fms/routes';
import { routes as goals } from '@/feature/goals/routes';
import { routes as graphs } from '@/feature/graphs/routes';
import { routes as habits } from '@/feature/habits/routes';
import { routes as importWorkouts } from '@/feature/importWorkouts/routes';
import { routes as inAppBanner } from '@/feature/inAppBanner/routes';
import { routes as intervalWorkout } from '@/feature/intervalWorkout/routes';
import { routes as liveFeed } from '@/feature/liveFeed/routes';
import { routes as login } from '@/feature/login/routes';
import { routes as loginSequence } from '@/feature/loginSequence/routes';
import { routes as manageExercise } from '@/feature/manageExercise/routes';
import { routes as mealPlanner } from '@/feature/mealPlanner/routes';
import { routes as mealTracker } from '@/feature/mealTracker/routes';
import { routes as memberRole } from '@/feature/memberRole/routes';
import { routes as messenger } from '@/feature/messenger/routes';
import { routes as more } from '@/feature/more/routes';
import { routes as notificationCenter } from '@/feature/notificationCenter/routes';
import { routes as nutrition } from '@/feature/nutrition/routes';
import { routes as photos } from '@/feature/photos/routes';
import { routes as profile } from '@/feature/profile/routes';
import { routes as prospectSignUp } from '@/feature/prospectSignUp/routes';
import { routes as resetPassword } from '@/feature/resetPassword/routes';
import { routes as trainerNotes } from '@/feature/trainerNotes/routes';
import { routes as userGroups } from '@/feature/usergroups/routes';
import { routes as userPrograms } from '@/feature/userPrograms/routes';
import { routes as userTags } from '@/feature/userTags/routes';
import { routes as waterTracker } from '@/feature/waterTracker/routes';
import { routes as workoutBuilder } from '@/feature/workoutBuilder/routes';
import { routes as workoutDef } from '@/feature/workoutDef/routes';
import { routes as workoutTracker } from '@/feature/workoutTracker/routes';
import { routes as workoutVideo } from '@/feature/workoutVideo/routes';
import { routes as main } from '@/root/main/routes';

/** The screens of all features. A name that isn't here is answered by `MissingScreen`. */
export const routes: RouteTable = {
  ...accomplishments,
  ...attachments,
  ...bodyStats,
  ...calendarSync,
  ...cardio,
  ...clients,
  ...developerTools,
  ...enterprise,
  ...exerciseDetails,
  ...exertion,
  ...extensions,
  ...fms,
  ...goals,
  ...graphs,
  ...habits,
  ...importWorkouts,
  ...inAppBanner,
  ...intervalWorkout,
  ...liveFeed,
  ...login,
  ...loginSequence,
  ...main,
  ...manageExercise,
  ...waterTracker,
  ...mealPlanner,
  ...mealTracker,
  ...memberRole,
  ...messenger,
  ...more,
  ...notificationCenter,
  ...nutrition,
  ...photos,
  ...profile,
  ...prospectSignUp,
  ...resetPassword,
  ...trainerNotes,
  ...userGroups,
  ...userPrograms,
  ...userTags,
  ...workoutBuilder,
  ...workoutDef,
  ...workoutTracker,
  ...workoutVideo,
};
