import type { RouteTable } from '@/common/navigation/types';
import { routes as challenges } from '@/feature/community/challenges/routes';
import { routes as comments } from '@/feature/community/comments/routes';
import { routes as userGroups } from '@/feature/community/groups/routes';
import { routes as messenger } from '@/feature/community/messenger/routes';
import { routes as timeline } from '@/feature/community/timeline/routes';
import { routes as videoCall } from '@/feature/community/videoCall/routes';
import { routes as developerTools } from '@/feature/home/developerTools/routes';
import { routes as extensions } from '@/feature/home/extensions/routes';
import { routes as more } from '@/feature/home/more/routes';
import { routes as settings } from '@/feature/home/settings/routes';
import { routes as support } from '@/feature/home/support/routes';
import { routes as uploader } from '@/feature/home/uploader/routes';
import { routes as inAppBanner } from '@/feature/notifications/inAppBanner/routes';
import { routes as notificationCenter } from '@/feature/notifications/notificationCenter/routes';
import { routes as nutrition } from '@/feature/nutrition/dailyNutrition/routes';
import { routes as mealPlanner } from '@/feature/nutrition/mealPlanner/routes';
import { routes as mealTracker } from '@/feature/nutrition/mealTracker/routes';
import { routes as waterTracker } from '@/feature/nutrition/waterTracker/routes';
import { routes as attachments } from '@/feature/people/attachments/routes';
import { routes as clients } from '@/feature/people/clients/routes';
import { routes as customForm } from '@/feature/people/customForm/routes';
import { routes as memberRole } from '@/feature/people/memberRole/routes';
import { routes as myProfile } from '@/feature/people/myProfile/routes';
import { routes as profile } from '@/feature/people/profile/routes';
import { routes as trainerNotes } from '@/feature/people/trainerNotes/routes';
import { routes as trainerVideos } from '@/feature/people/trainerVideos/routes';
import { routes as userTags } from '@/feature/people/userTags/routes';
import { routes as accomplishments } from '@/feature/progress/accomplishments/routes';
import { routes as bodyStats } from '@/feature/progress/bodyStats/routes';
import { routes as fms } from '@/feature/progress/fms/routes';
import { routes as goals } from '@/feature/progress/goals/routes';
import { routes as graphs } from '@/feature/progress/graphs/routes';
import { routes as habits } from '@/feature/progress/habits/routes';
import { routes as healthSync } from '@/feature/progress/healthSync/routes';
import { routes as photos } from '@/feature/progress/photos/routes';
import { routes as convertProspect } from '@/feature/purchases/convertProspect/routes';
import { routes as digitalPasses } from '@/feature/purchases/digitalPasses/routes';
import { routes as makePayment } from '@/feature/purchases/makePayment/routes';
import { routes as membership } from '@/feature/purchases/membership/routes';
import { routes as paymentInfo } from '@/feature/purchases/paymentInfo/routes';
import { routes as recurringServices } from '@/feature/purchases/recurringServices/routes';
import { routes as selfRecharge } from '@/feature/purchases/selfRecharge/routes';
import { routes as sessionCredits } from '@/feature/purchases/sessionCredits/routes';
import { routes as shop } from '@/feature/purchases/shop/routes';
import { routes as storeProducts } from '@/feature/purchases/storeProducts/routes';
import { routes as appointments } from '@/feature/schedule/appointments/routes';
import { routes as calendarSync } from '@/feature/schedule/calendarSync/routes';
import { routes as checkInHistory } from '@/feature/schedule/checkInHistory/routes';
import { routes as classes } from '@/feature/schedule/classes/routes';
import { routes as classOffering } from '@/feature/schedule/classOffering/routes';
import { routes as club } from '@/feature/schedule/club/routes';
import { routes as enterprise } from '@/feature/signIn/enterprise/routes';
import { routes as login } from '@/feature/signIn/login/routes';
import { routes as loginSequence } from '@/feature/signIn/loginSequence/routes';
import { routes as prospectSignUp } from '@/feature/signIn/prospectSignUp/routes';
import { routes as resetPassword } from '@/feature/signIn/resetPassword/routes';
import { routes as cardio } from '@/feature/training/cardio/routes';
import { routes as exerciseDetails } from '@/feature/training/exerciseDetails/routes';
import { routes as manageExercise } from '@/feature/training/exerciseLibrary/routes';
import { routes as exertion } from '@/feature/training/exertion/routes';
import { routes as intervalWorkout } from '@/feature/training/intervalWorkout/routes';
import { routes as liveFeed } from '@/feature/training/liveFeed/routes';
import { routes as userPrograms } from '@/feature/training/programs/routes';
import { routes as watchStats } from '@/feature/training/watchStats/routes';
import { routes as workoutBuilder } from '@/feature/training/workoutBuilder/routes';
import { routes as workoutDef } from '@/feature/training/workoutDef/routes';
import { routes as importWorkouts } from '@/feature/training/workoutLibrary/importing/routes';
import { routes as workoutTracker } from '@/feature/training/workoutTracker/routes';
import { routes as workoutVideo } from '@/feature/training/workoutVideo/routes';
import { routes as main } from '@/root/main/routes';

/** The routes of all features. */
export const routes: RouteTable = {
  ...accomplishments,
  ...appointments,
  ...attachments,
  ...bodyStats,
  ...calendarSync,
  ...cardio,
  ...checkInHistory,
  ...classes,
  ...classOffering,
  ...clients,
  ...convertProspect,
  ...club,
  ...developerTools,
  ...digitalPasses,
  ...enterprise,
  ...exerciseDetails,
  ...exertion,
  ...extensions,
  ...fms,
  ...goals,
  ...graphs,
  ...habits,
  ...healthSync,
  ...importWorkouts,
  ...inAppBanner,
  ...intervalWorkout,
  ...liveFeed,
  ...login,
  ...loginSequence,
  ...main,
  ...makePayment,
  ...manageExercise,
  ...waterTracker,
  ...mealPlanner,
  ...mealTracker,
  ...memberRole,
  ...membership,
  ...comments,
  ...messenger,
  ...more,
  ...notificationCenter,
  ...nutrition,
  ...paymentInfo,
  ...photos,
  ...profile,
  ...prospectSignUp,
  ...recurringServices,
  ...resetPassword,
  ...selfRecharge,
  ...sessionCredits,
  ...shop,
  ...storeProducts,
  ...challenges,
  ...timeline,
  ...trainerNotes,
  ...userGroups,
  ...userPrograms,
  ...userTags,
  ...watchStats,
  ...workoutBuilder,
  ...workoutDef,
  ...workoutTracker,
  ...workoutVideo,
  ...trainerVideos,
  ...myProfile,
  ...customForm,
  ...uploader,
  ...support,
  ...settings,
  ...videoCall,
};
