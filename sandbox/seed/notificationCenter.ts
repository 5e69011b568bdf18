/*
 * Builds the notification list of a user from the rest of the seeded business and keeps it there.
 * Seeding only clears the store, resets the id counter and flags three people as having news; a
 * list is made when it is first asked for. A trainer gets one table of rows and everybody else the
 * other, and the rows look up threads, workouts, appointments and challenges by user. A lookup
 * that finds nothing leaves `undefined` in the row's data, and such rows are dropped before ids,
 * dates and read status are given out by position.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { ClientRole, type UserProfile } from '@/common/user/types';
import type { UserNotification } from '@/feature/notifications/notificationCenter/types';
import { PUSH_ACTIONS as ACTIONS, type PushRecord } from '@/feature/notifications/pushes/types';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import type { Business, Seed } from '../business';
import { isExpired } from '../clubBilling';
import { planOf } from './calendar';
import { findClass } from './classes';

declare module '../business' {
  interface Business {
    /**
     * Each user's notifications, the newest first. Read them with `notificationsOf`, which generates them at the first call.
     */
    notifications: Record<number, UserNotification[]>;
    /**
     * Holds the last id given out, not the next free one: it is raised before use, so the first
     * notification gets 1. All users share the counter, so ids are unique across lists and depend
     * on which list was opened first.
     */
    nextNotificationID: number;
  }
}

/**
 * An empty title means that the notification has no title. An `undefined` value in the data
 * removes the whole row later, so leave a key out if its absence is acceptable.
 */
type Row = [title: string, message: string, data: PushRecord];

const CHALLENGE = 61;
/**
 * Looked up apart from `CHALLENGE`, because a user can be in one of the two challenges and not in
 * the other.
 */
const FINISHED_CHALLENGE = 67;
const clara = people.fullClient.profile.id;

/** Returns the client's last completed item of these types. */
const lastDone = (business: Business, userID: number, kinds: readonly string[]) =>
  planOf(business, userID).findLast(({ type, status }) => status === 'tracked' && kinds.includes(type))?.id;
/**
 * Finds the first thread that contains all the given users. Others may be in it too, so a group
 * thread can match, and a single id matches the first thread that user belongs to.
 */
const threadOf = (business: Business, ...userIDs: number[]) =>
  [...business.threads.values()].find(({ members }) => userIDs.every((id) => members.includes(id)))?.id;
const groupOf = (business: Business, userID: number) =>
  business.userGroups.find(({ members }) => members.includes(userID))?.id;
/** Returns the challenge, if the user is a participant or a leader. */
const challengeOf = (business: Business, userID: number, id = CHALLENGE) =>
  business.challenges.find(({ challengeID, members }) => challengeID === id && userID in members)?.challengeID;
/**
 * Finds the first appointment in list order that starts after now and isn't a class. The user may
 * be its `userID` or one of the attendees. Without one the result is `undefined`, which removes
 * the rows that carry `appointmentID`, while the row about a canceled appointment stays because it
 * carries none.
 */
const appointmentOf = (business: Business, userID: number) => {
  const now = convertToUtc(dayjs());
  const isOf = (one: Business['appointments'][number]) =>
    one.eventCategory !== EVENT_CATEGORY.CLASS &&
    (one.userID === userID || one.attendents?.some((attendee) => attendee.userID === userID));
  return business.appointments.find((one) => one.startDate > now && isOf(one))?.id;
};

/**
 * Lists the rows for a client, the newest first. Building them isn't free of effects, because
 * `comment` changes items in the client's plan. The user needs an entry in `businessOf` that leads
 * to a group, otherwise reading `groupName` throws.
 */
const forClient = (business: Business, userID: number): Row[] => {
  const coach = business.profiles[userID]?.trainerName ?? 'Your coach';
  const { groupName, subdomain } = business.groups[business.businessOf[userID]];
  const workout = lastDone(business, userID, WORKOUT_KINDS);
  const cardio = lastDone(business, userID, [CalendarItemType.Cardio]);
  const appointmentID = appointmentOf(business, userID);
  // Builds the data for a comment on a plan item and makes the item agree with it. This happens
  // while the table is being built, before any row is filtered out.
  const comment = (attachType: string, attachTo?: number, more?: PushRecord): PushRecord => {
    // With no completed item, `attachTo` is `undefined`: nothing in the plan is changed, and the
    // row is dropped later because of that same value.
    const item = planOf(business, userID).find(({ id }) => id === attachTo);
    // The item must have the comment that the notification is about.
    if (item) item.numberOfComments ||= 1;
    return { type: 'comment.new', action: ACTIONS.COMMENT_ADD, attachType, attachTo, attachToUser: userID, ...more };
  };
  const trainerUpdate = (action: string): PushRecord => ({ type: 'trainerUpdate', action });
  // The type doubles as the action. `more` is spread last, so the row for the finished challenge
  // replaces the default `challengeID`, even with `undefined`. A user who is in 61 but not in 67
  // therefore loses that row instead of getting one that points to 61.
  const challenge = (type: string, more?: PushRecord): PushRecord => ({
    type,
    action: type,
    challengeID: challengeOf(business, userID),
    ...more,
  });
  const { externalID, externalApplicationID } = findClass(business, 'Candlelight Yin', 2);
  const spot = { externalEventID: externalID, externalApplicationID };
  const methods = business.clubMembers[userID]?.methods ?? [];
  // Prefers an expired payment method, then takes the first one, so the three rows about cards and
  // payments refer to the same method. The fixed number at the end keeps those rows for clients
  // who have no method.
  const card = { accountInfoId: (methods.find(isExpired) ?? methods[0])?.accountInfoId ?? 5512 };
  // The order matters: a row's position after filtering sets its age and whether it is unread. A
  // row inserted near the top makes all later ones older and can push one out of the unread group.
  return [
    [
      '',
      `${coach} has sent you a message.`,
      { type: 'msg.new', action: ACTIONS.MSG_OPEN, threadID: threadOf(business, userID) },
    ],
    ['New appointment', 'Your next appointment is in the calendar.', { type: 'appointmentScheduled', appointmentID }],
    ['', `${coach} has commented on your workout.`, comment('dailyWorkout', workout)],
    [
      'Personal best!',
      'You have never lifted more than in this workout.',
      { type: 'personalBest', dailyWorkoutID: workout },
    ],
    [
      'A place is free',
      'You have moved up from the waiting list. Book now, the place is kept for two hours.',
      { type: 'waitlistToFreeSpot', ...spot },
    ],
    [
      `${groupName} news`,
      'We now open at six on weekdays.',
      { type: 'announcement', actionData: `https://${subdomain}.example.com/news` },
    ],
    ['Keep it up', 'Eat a portion of vegetables with each meal this week.', { type: 'nutrition.flow.updated' }],
    ['', 'Your training plan has been updated.', trainerUpdate(ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN)],
    ['', 'Your meal plan has been updated.', trainerUpdate(ACTIONS.TRAINING_UPDATE_MEAL_PLAN)],
    ['', 'There is something new in your calendar.', trainerUpdate(ACTIONS.TRAINER_UPDATE_CALENDAR)],
    ['', 'Your appointment has been moved.', { type: 'appointmentRescheduled', appointmentID }],
    ['', 'Your appointment has been canceled.', { type: 'appointmentCanceled' }],
    ['', `${coach} has commented on your run.`, comment('dailyWorkout', cardio, { workoutType: 'cardio' })],
    [
      '',
      `${coach} has commented on your body stats.`,
      comment('bodyStats', lastDone(business, userID, [CalendarItemType.BodyStat])),
    ],
    [
      '',
      `${coach} has commented on your meals.`,
      comment('dailyNutrition', lastDone(business, userID, [CalendarItemType.Nutrition])),
    ],
    [
      '',
      `${coach} has commented on your progress photo.`,
      comment('progressPhoto', lastDone(business, userID, [CalendarItemType.Photo])),
    ],
    [
      '',
      `${coach} likes your comment.`,
      { ...comment('dailyWorkout', workout), type: 'newCommentReaction', action: ACTIONS.COMMENT_REACTION },
    ],
    ['Well done', 'One more workout finished.', { type: 'subsequentWorkout', dailyWorkoutID: workout }],
    [
      'First workout finished',
      'That was the hardest one: the first.',
      { type: 'firstWorkout', dailyWorkoutID: workout },
    ],
    [
      'Further than ever',
      'This was your longest activity so far.',
      { type: 'personalBest', dailyWorkoutID: cardio, workoutType: 'cardio' },
    ],
    [
      '100 km',
      'You have run a hundred kilometres in all.',
      { type: 'milestoneCardio', action: ACTIONS.WORKOUT_OPEN, dailyWorkoutID: cardio },
    ],
    ['', 'You are now in a group.', { type: 'msg.addUser', userGroupID: groupOf(business, userID) }],
    ['Goal reached', 'Congratulations, you have reached your goal.', { type: 'hitTextGoal', goalType: 'textGoal' }],
    ['', 'Your meal planner has new days.', { type: 'mealPlan.updated' }],
    ['', 'Your nutrition goal has been updated.', { type: 'goal.nutrition.updated' }],
    ['', 'Your weight goal has been updated.', { type: 'goal.weightGoal.updated' }],
    ['', 'Your goal has been updated.', { type: 'goal.textGoal.updated' }],
    ['Food diary disconnected', 'Connect it again to see your meals here.', { type: 'mfpSyncFailed' }],
    [
      'Tracker disconnected',
      'Connect your tracker again to see your steps here.',
      { type: 'fitbit', action: ACTIONS.INTEGRATION_DISCONNECT },
    ],
    ['More from your food diary', 'Try the paid version for a month.', { type: 'mfpUpsell' }],
    [
      'Payment failed',
      'Check your payment method to keep your membership.',
      { type: 'member.paymentmethod.failure', ...card },
    ],
    ['Card expired', 'Your card has expired.', { type: 'member.creditcard.expired', ...card }],
    [
      'Card expires soon',
      'Your card expires at the end of the month.',
      { type: 'member.creditcard.expires.soon', ...card },
    ],
    ['A present for you', 'You have been given two sessions.', { type: 'giftedSessionCredits' }],
    ['Thank you', 'Your friend has joined: the next month is free.', { type: 'referral' }],
    ['The challenge has begun', '30 days of movement: read how it works.', challenge(ACTIONS.CHALLENGE_START)],
    ['', 'You take part in 30 days of movement.', challenge(ACTIONS.CHALLENGE_PARTICIPANT_ADDED)],
    ['', 'See how your challenge went this week.', challenge(ACTIONS.CHALLENGE_WEEKLY_CLIENT)],
    ['Among the first three', 'You are on the leader board.', challenge(ACTIONS.CHALLENGE_LEADER_BOARD_TOP)],
    ['Next level', 'You have reached level 2.', challenge(ACTIONS.CHALLENGE_THRESHOLD_PASSED, { levelReached: 2 })],
    [
      'The challenge is over',
      'You have come in second.',
      challenge(ACTIONS.CHALLENGE_FINISH, {
        challengeID: challengeOf(business, userID, FINISHED_CHALLENGE),
        currentPosition: 2,
      }),
    ],
  ];
};

/** Returns the trainer's clients, the newest first. A trainer without clients gets Clara. */
const clientsOf = ({ profiles }: Business, userID: number) => {
  // A missing date becomes an empty string, which puts the client at the end of the descending
  // order.
  const joined = ({ setup }: UserProfile) => setup?.joinedDate ?? '';
  const own = Object.values(profiles)
    .filter(
      ({ trainerID, role, status }) => trainerID === userID && role === ClientRole.FullAccess && status === 'active',
    )
    .sort((one, other) => joined(other).localeCompare(joined(one)));
  // The list must not be empty, because `buildClientRow` takes the place modulo its length, and a
  // length of zero would give no client to read a name from.
  return own.length ? own : [profiles[clara]];
};

/**
 * Lists the rows for a trainer, the newest first. Some rows name Clara in fixed text and use her
 * id, whoever the trainer's clients are; the others take a client by place from `clientsOf`.
 */
const forTrainer = (business: Business, userID: number): Row[] => {
  const appointmentID = appointmentOf(business, userID);
  const clients = clientsOf(business, userID);
  const challengeID = challengeOf(business, userID);
  const challenge = (type: string): PushRecord => ({ type, action: type, challengeID });
  // Places wrap around, so a short list still fills each row: with four clients, places 1 and 5
  // both mean the second one. `more` receives the id of the client named in the message, so that
  // the workout looked up belongs to the same person.
  const buildClientRow = (place: number, title: string, text: string, more: (clientID: number) => PushRecord): Row => {
    const { id, firstName, lastName } = clients[place % clients.length];
    return [title, `${firstName} ${lastName} ${text}`, { clientID: id, ...more(id) }];
  };
  const cardio = lastDone(business, clara, [CalendarItemType.Cardio]);
  return [
    ['', 'Clara Hill has sent you a message.', { type: 'message', threadID: threadOf(business, userID, clara) }],
    buildClientRow(2, '', 'has commented on a workout.', (attachToUser) => ({
      type: 'newComment',
      attachType: 'dailyWorkout',
      attachTo: lastDone(business, attachToUser, WORKOUT_KINDS),
      attachToUser,
    })),
    buildClientRow(5, 'New purchase', 'has bought ten sessions.', () => ({ type: 'newPurchase' })),
    buildClientRow(1, '', 'has canceled an appointment.', () => ({ type: 'appointmentCanceledByClient' })),
    ['New appointment', 'Your next appointment is in the calendar.', { type: 'appointmentScheduled', appointmentID }],
    buildClientRow(3, 'Personal best', 'has lifted more than ever.', (clientID) => ({
      type: 'personalBest',
      dailyWorkoutID: lastDone(business, clientID, [CalendarItemType.WorkoutRegular]),
    })),
    [
      '',
      'Clara Hill has run further than ever.',
      { type: 'allCardio', action: ACTIONS.WORKOUT_OPEN, dailyWorkoutID: cardio, clientID: clara },
    ],
    [
      'Goal reached',
      'Clara Hill has reached a goal.',
      { type: 'hitTextGoal', goalType: 'weightGoal', clientID: clara },
    ],
    buildClientRow(0, 'New client', 'has joined.', () => ({ type: 'newClient' })),
    buildClientRow(0, '', 'is your new client.', () => ({ type: 'NewClientAssigned' })),
    buildClientRow(1, '', 'was added by your sales system.', () => ({ type: 'AutoSync' })),
    buildClientRow(6, '', 'has paid.', () => ({ type: 'paymentEvent' })),
    buildClientRow(7, '', 'has canceled a package.', () => ({ type: 'paymentSelfCancel' })),
    ['Payout failed', 'Check your bank account.', { type: 'paymentFailed' }],
    ['Who are you?', 'Payments need to know who gets them.', { type: 'needVerification' }],
    ['', 'Choose how you want to be paid.', { type: 'payoutMethod' }],
    [
      'Your video is ready',
      'The exercise has its new video.',
      { type: 'videoLive', action: ACTIONS.REFRESH_VIDEO_EXERCISE_VIDEO },
    ],
    [
      'Your video is ready',
      'Clients see it in your profile.',
      { type: 'videoLive', action: ACTIONS.REFRESH_VIDEO_PROFILE_VIDEO },
    ],
    [
      'Your video is ready',
      'New clients are welcomed by it.',
      { type: 'videoLive', action: ACTIONS.REFRESH_VIDEO_WELCOME_VIDEO },
    ],
    ['', 'A message in your group was reported.', { type: 'msg.report', userGroupID: groupOf(business, userID) }],
    ['', '30 days of movement has begun.', challenge(ACTIONS.CHALLENGE_START)],
    ['', 'See how your challenge went this week.', challenge(ACTIONS.CHALLENGE_WEEKLY_TRAINER)],
    [
      'New in your business',
      'Meal planning is switched on.',
      { type: 'businessAddonPurchased', actionData: 'https://northside.example.com/meals' },
    ],
  ];
};

/** Notifications about plans and goals. Clients without a coach don't get them. */
const OF_PLANS = /goal|mealPlan|nutrition/i;

/**
 * Counted after filtering. If two of the first six rows are dropped, the next two take their
 * places as unread.
 */
const UNREAD = 6;

const makeNotifications = (business: Business, userID: number): UserNotification[] => {
  // For an id without a profile both values are `undefined`, which selects the client rows and
  // leaves the filter for basic members off.
  const { type, role } = business.profiles[userID] ?? {};
  const rows = type === 'trainer' ? forTrainer : forClient;
  const isBasic = role === ClientRole.Basic;
  // Both filters must run before `map`, so that the index has no gaps. The second one tests only
  // the type and ignores case: a basic member loses `hitTextGoal`, but keeps a `comment.new` about
  // meals.
  return (
    rows(business, userID)
      // Skip notifications about items that the user doesn't have.
      .filter(([, , data]) => !Object.values<unknown>(data).includes(undefined))
      .filter(([, , data]) => !(isBasic && OF_PLANS.test(data.type ?? '')))
      .map(([title, message, data], index) => {
        // Rows are numbered from the newest down, so within a list a higher id means an older
        // notification.
        business.nextNotificationID += 1;
        // The gaps grow with the index: the first three rows are 12, 132 and 312 minutes old, and
        // the sixth is 1212. The dates are fixed when the list is made and don't move with later
        // calls.
        return {
          id: business.nextNotificationID,
          date: convertToUtc(dayjs().subtract(12 + index * 90 + index ** 2 * 30, 'minute')),
          ...(title && { title }),
          message,
          status: index < UNREAD ? 'unread' : 'read',
          data,
        };
      })
  );
};

export const notificationsOf = (business: Business, userID: number) => {
  // The empty list of a newcomer is stored as well, so it stays empty even if the user later
  // leaves `newcomers`. The stored array itself is returned, so a caller's changes to it last.
  business.notifications[userID] ??= business.newcomers.has(userID) ? [] : makeNotifications(business, userID);
  return business.notifications[userID];
};

/**
 * Needs the settings of these three people to exist already, since it sets a field on them;
 * `seedPeople` creates them.
 */
export const seedNotificationCenter: Seed = (business) => {
  business.notifications = {};
  business.nextNotificationID = 0;
  for (const { profile } of [people.trainer, people.fullClient, people.clubClient]) {
    business.userSettings[profile.id].hasNewNotification = true;
  }
};
