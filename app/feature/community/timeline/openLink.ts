import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { openComments } from '@/feature/community/comments/actions';
import type { Link } from '@/feature/community/timeline/links';
import type { TimelineUser } from '@/feature/community/timeline/types';
import { openNutrition, pushOpenNutritionComments } from '@/feature/nutrition/dailyNutrition/actions';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openDailyCustomForm } from '@/feature/people/customForm/actions';
import { CustomFormSources } from '@/feature/people/customForm/types';
import { openProfile } from '@/feature/people/profile/actions';
import { openBodyStats } from '@/feature/progress/bodyStats/actions';
import { openAllGoals } from '@/feature/progress/goals/actions';
import { openPhoto } from '@/feature/progress/photos/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { openCardio } from '@/feature/training/cardio/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';

/** Returns the action that opens a link's item. The item belongs to the client, so the action needs the client's id. */
export const openLink = (link: Link, { id: userID }: TimelineUser) => {
  switch (link.type) {
    case 'user':
      return openProfile(userID);
    case 'program':
      return openSession(userID, OPEN_MODE.SWITCH_INTO, 'Plans');
    case 'purchases':
      return navigateTo(RouteNames.MyPurchase, { userID });
    case 'workout':
      return openDailyWorkout({ id: link.id, clientID: userID });
    case 'cardio':
      return openCardio(link.id, null, userID);
    case 'bodyStats':
      return openBodyStats(link.id, link.date, { userID });
    case 'photo':
      return openPhoto(String(link.id), link.date, CalendarItemType.Photo, userID);
    case 'nutrition':
      return openNutrition({ id: link.id, date: link.date, userID });
    case 'goals':
      return openAllGoals(userID);
    case 'customForm':
      return openDailyCustomForm(String(link.id), link.date, CustomFormSources.RecentActivities, userID);
    case 'comments':
      return link.commentType === 'dailyNutrition'
        ? pushOpenNutritionComments(link.id, userID)
        : openComments({ type: link.commentType, attachTo: link.id, attachToUser: userID });
  }
};
