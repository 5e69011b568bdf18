import { firstValueFrom, type Observable } from 'rxjs';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Services } from '@/core/store/state';
import { services } from '@/root/services';

const CLARA = 11;
const DAY = '2026-12-14';
const days = [CLARA, DAY, DAY] as const;
const span = { userid: CLARA, startDate: DAY, endDate: DAY };
const page = { start: 0, count: 20 };

const loads: Record<string, (all: Services) => Observable<unknown>> = {
  'a calendar': ({ calendarService }) => calendarService.getCalendarData$(...days),
  "a trainer's appointments": ({ appointmentsService }) => appointmentsService.getCalendarData$(...days, []),
  'appointment types': ({ appointmentsService }) => appointmentsService.getAppointmentTypeList$(0),
  'types to book': ({ AvailabilityService }) => AvailabilityService.getAppointmentTypes$(5),
  "a club's types": ({ appointmentsService }) => appointmentsService.getAssociatedAppointments$('HC-1', CLARA),
  'clubs of a member': ({ findAClassService }) => findAClassService.getConnectedLocations(),
  "a club's classes": ({ findAClassService }) => findAClassService.getAvailableClasses$({ ...page } as any),
  "a trainer's classes": ({ classOfferingService }) => classOfferingService.classOfferingList$({ ...page } as any),
  "clients' activities": ({ timelineService }) => timelineService.getList$({} as any),
  comments: ({ commentService }) => commentService.getList$({ type: 'cardio', attachTo: 1, attachToUser: CLARA }),
  groups: ({ userGroupService }) => userGroupService.userGroupGetList$('mine'),
  challenges: ({ groupChallengeService }) => groupChallengeService.getList$({ view: 'mine' }),
  notifications: ({ NotificationCenterService }) => NotificationCenterService.getList$(CLARA, undefined, 0, 20),
  'nutrition days': ({ dailyNutritionService }) => dailyNutritionService.getList$(...days),
  'a nutrition day': ({ dailyNutritionService }) => dailyNutritionService.get$(CLARA, DAY),
  foods: ({ dailyNutritionService }) => dailyNutritionService.getFoodList$({ ...page, userID: CLARA } as any),
  'saved meals': ({ dailyNutritionService }) => dailyNutritionService.getSavedMealsList$({ ...page, userId: CLARA }),
  notes: ({ trainerNoteService }) => trainerNoteService.getList$(CLARA),
  files: ({ attachmentService }) => attachmentService.getList$(CLARA),
  trainers: ({ trainerService }) => trainerService.getList$(page),
  users: ({ userService }) => userService.find$({ searchTerm: 'Nobody' }),
  goals: ({ goalService }) => goalService.get$(CLARA),
  habits: ({ habitsService }) => habitsService.getList$(CLARA),
  measures: ({ GraphsService }) => GraphsService.getBodystats$({ ...span, type: 'bodyweight' }),
  photos: ({ PhotoService }) => PhotoService.getList$(CLARA, 20),
  badges: ({ accomplishmentsService }) => accomplishmentsService.getAccomplishmentStatsList$(CLARA, 0, 20),
  programs: ({ programService }) => programService.getUserProgramList$(CLARA),
  phases: ({ programService }) => programService.getUserProgramTrainingPlanList$(CLARA),
  'workouts of a phase': ({ trainingPlanService }) => trainingPlanService.getWorkoutDefList$(CLARA, 3),
  'workouts of a library': ({ workoutDefService }) =>
    workoutDefService.getWorkoutList$({ view: 'mine', userID: 5 } as any),
  exercises: ({ exerciseService }) => exerciseService.search$({ phrase: 'Nothing' }),
  'payment methods': ({ paymentInfoService }) => paymentInfoService.getXOLPaymentMethods$(),
  payments: ({ paymentInfoService }) => paymentInfoService.getXOLPaymentHistory$({} as any),
  purchases: ({ paymentInfoService }) => paymentInfoService.getXOLPOSTransactions$({} as any),
  'campaigns of a club': ({ prospectSignUpService }) =>
    prospectSignUpService.getClubOnlineCampaigns$({ externalApplicationID: 'HC-1' }),
  'terms of a club': ({ prospectSignUpService }) => prospectSignUpService.getProspectClubTerms$('HC-1'),
  'membership plans': ({ membershipService }) => membershipService.getMembershipPlans$(page),
  'recurring services': ({ xolCancelRecurringService }) => xolCancelRecurringService.fetchServices$(page),
  credits: ({ SessionTrackingService }) => SessionTrackingService.getCreditList(CLARA),
  subscriptions: ({ SessionTrackingService }) => SessionTrackingService.getSubscriptionList(CLARA),
  'sessions of a club': ({ SessionTrackingService }) => SessionTrackingService.getSessionBalance$(CLARA),
};

/** The number of rows in a service's result, at any depth. */
const countRows = (result: unknown): number =>
  typeof result === 'object' && result !== null
    ? Object.values(result).reduce((sum, one) => sum + countRows(one), Array.isArray(result) ? result.length : 0)
    : 0;

test('a list that the server leaves out counts as empty, but an empty response is a failure', async () => {
  let data: unknown;
  fakeServer(() => ({ data }));
  const wrong: string[] = [];
  for (const [what, load] of Object.entries(loads)) {
    const found: unknown[] = [];
    // The total counts the rows of all pages, so the response of an empty last page has one, too.
    for (data of [{}, { total: 21 }]) {
      found.push(await firstValueFrom(load(services as Services)).then(countRows, ({ message }) => message));
    }
    data = '';
    const hasFailed = await firstValueFrom(load(services as Services)).then(
      () => false,
      () => true,
    );
    if (found.some((rows) => rows !== 0) || !hasFailed) wrong.push(`${what}: ${found}, ${hasFailed}`);
  }
  expect(wrong).toEqual([]);
});
