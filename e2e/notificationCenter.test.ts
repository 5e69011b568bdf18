import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { UserProfile } from '@/common/user/types';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { notificationCenterPaths as paths } from '@/feature/notifications/notificationCenter/paths';
import type { UserNotification } from '@/feature/notifications/notificationCenter/types';
import { notificationsOf } from '../sandbox/seed/notificationCenter';
import { closeBrowser, type Journey, journey, mainWay, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const NEWEST = 'Tara Brook has sent you a message.';
const OLDEST = 'You have come in second.';

const visible = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
const heading = (page: Page, name: string | RegExp) =>
  page.getByRole('heading', { name, exact: true }).filter({ visible: true }).first();
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();
const dispatch = (page: Page, action: object) =>
  page.evaluate((one) => (globalThis as any).quillmoorStore.dispatch(one), action);
const askedFor = ({ sandbox }: Journey) =>
  sandbox.requests.filter(({ path }) => path.endsWith('userNotification/getList')).map(({ body }) => body as any);

mainWay('the list loads all notifications, and read ones disappear from the unread view', () =>
  journey(async (app) => {
    const { page, sandbox, errors } = app;
    const unread = notificationsOf(sandbox.business, CLARA).filter(({ status }) => status === 'unread');
    await app.open('fullClient');
    await press(page, 'Notifications');
    await visible(page, NEWEST).hover();
    await until(async () => {
      await page.mouse.wheel(0, 3000);
      return visible(page, OLDEST).isVisible();
    });
    assert.deepEqual(
      askedFor(app).map(({ start }) => start),
      [0, 20, 40],
    );

    await press(page, 'Filter');
    await page.getByText('Unread only').click();
    await visible(page, NEWEST).waitFor();
    assert.equal(await page.getByRole('button', { name: 'Mark as read', exact: true }).count(), unread.length);
    await press(page, 'Mark as read');
    await visible(page, NEWEST).waitFor({ state: 'detached' });
    await until(() => unread[0].status === 'read', 'the server knows');

    sandbox.faults.refuse[paths.setRead] = { status: 500, message: '' };
    await press(page, 'Mark all as read');
    await visible(page, 'Unable to mark all notifications as read').waitFor();
    await press(page, 'OK');
    await visible(page, unread[1].message).waitFor();
    delete sandbox.faults.refuse[paths.setRead];
    await press(page, 'Mark all as read');
    await visible(page, 'All caught up').waitFor();
    assert.ok(notificationsOf(sandbox.business, CLARA).every(({ status }) => status === 'read'));
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }),
);

test('in the redesigned look, the views are in a bottom sheet', () =>
  journey(async ({ page, sandbox }) => {
    await page.goto(`${sandbox.url}/?enter=clubClient`);
    await untilHome(page);
    await dispatch(page, openNotificationCenter());
    await press(page, 'All');
    await press(page, 'Unread only');
    await page.getByRole('button', { name: 'Mark as unread', exact: true }).waitFor({ state: 'detached' });
    await press(page, 'Unread');
    await press(page, 'Mark all as read');
    await visible(page, 'All caught up').waitFor();
  }));

/** The title is the date of the workout. */
const WORKOUT = /^(Today|Yesterday|\d+ \w{3} \d{4})$/;
/** The client's last activity depends on the weekday. */
const CARDIO = /^(Cycling|Running|Walking)$/;
const fullName = ({ firstName, lastName }: UserProfile) => `${firstName} ${lastName}`;
/**
 * The title of the screen that each notification opens, by the notification's action or type. Some titles contain the client's
 * name.
 */
const screens: Record<'fullClient' | 'trainer', Record<string, string | RegExp | ((client: UserProfile) => string)>> = {
  fullClient: {
    'msg.new': 'Tara B.',
    appointmentScheduled: 'Appointment',
    appointmentRescheduled: 'Appointment',
    appointmentCanceled: 'Calendar',
    'comment.add': 'Comments',
    'comment.reaction': 'Comments',
    personalBest: WORKOUT,
    subsequentWorkout: WORKOUT,
    firstWorkout: WORKOUT,
    cardio: CARDIO,
    'workout.open': CARDIO,
    waitlistToFreeSpot: 'Class Details',
    'trainerUpdate.trainingPlan': 'Program',
    'trainerUpdate.mealPlan': 'Program',
    'trainerUpdate.calendar': 'Calendar',
    'msg.addUser': 'Sunrise runners',
    hitTextGoal: 'Current Goals + Habits',
    'mealPlan.updated': 'Meal plan',
    'goal.nutrition.updated': 'Today',
    'goal.weightGoal.updated': 'Current Goals + Habits',
    'goal.textGoal.updated': 'Current Goals + Habits',
    mfpSyncFailed: 'MyFitnessPal',
    fitbit: 'Fitbit',
    'member.paymentmethod.failure': 'Payment method setup',
    'member.creditcard.expired': 'Payment method setup',
    'member.creditcard.expires.soon': 'Payment method setup',
    giftedSessionCredits: 'Session Credits',
    referral: 'Earn Free Months',
    'challenge.start': '30 days of movement',
    'challenge.participantAdded': '30 days of movement',
    'challenge.weeklyParticipant': '30 days of movement',
    'challenge.leaderBoardTop3': '30 days of movement',
    'challenge.thresholdPassed': '30 days of movement',
    'challenge.finish': 'You finished 2nd in Autumn cardio cup!',
  },
  trainer: {
    message: 'Clara H.',
    newComment: 'Comments',
    newPurchase: fullName,
    newClient: fullName,
    NewClientAssigned: fullName,
    AutoSync: fullName,
    paymentEvent: fullName,
    paymentSelfCancel: fullName,
    appointmentCanceledByClient: 'Calendar',
    appointmentScheduled: 'Appointment',
    personalBest: WORKOUT,
    'workout.open': CARDIO,
    hitTextGoal: ({ firstName }) => `${firstName}'s Goals`,
    paymentFailed: 'Payment Info',
    needVerification: 'Payment Info',
    payoutMethod: 'Payment Info',
    'refreshVideo.exerciseVideo': 'Exercises',
    'refreshVideo.profileVideo': 'Profile Video',
    'refreshVideo.welcomeVideo': 'Welcome Video',
    'msg.report': 'Sunrise runners',
    'challenge.start': '30 days of movement',
    'challenge.weeklyTrainer': '30 days of movement',
  },
};
const pages = ['announcement', 'businessAddonPurchased', 'mfpUpsell'];
/**
 * The screens of partner apps have an empty header and show the partner's name below it. A finished challenge opens a
 * celebration.
 */
const texts = ['Fitbit', 'MyFitnessPal', 'You finished 2nd in Autumn cardio cup!'];
const onlyTexts = ['nutrition.flow.updated'];

for (const account of ['fullClient', 'trainer'] as const) {
  test(`a press on each type of notification opens its screen: ${account}`, () =>
    journey(async ({ page, context, sandbox, open }) => {
      const { id } = people[account].profile;
      const titleOf = ({ data: { action = '', type = '', workoutType } }: UserNotification) => {
        const titles = screens[account];
        return titles[action] ?? (type === 'personalBest' && workoutType ? titles.cardio : titles[type]);
      };
      await open(account);
      await untilHome(page);
      await skipHints(page, id);
      for (const notification of notificationsOf(sandbox.business, id)) {
        const { type = '' } = notification.data;
        Object.assign(notification, { status: onlyTexts.includes(type) ? 'read' : 'unread' });
        sandbox.business.notifications[id] = [notification];
        await dispatch(page, openNotificationCenter());
        const row = visible(page, notification.message);
        if (onlyTexts.includes(type)) {
          await row.waitFor();
          assert.ok(await row.isDisabled());
        } else if (pages.includes(type)) {
          const [opened] = await Promise.all([context.waitForEvent('page'), row.click()]);
          await opened.close();
        } else {
          await row.click();
          const title = titleOf(notification);
          assert.ok(title, `${type} leads somewhere`);
          const client = sandbox.business.profiles[notification.data.clientID ?? 0];
          const name = typeof title === 'function' ? title(client) : title;
          const isText = typeof name === 'string' && texts.includes(name);
          await (isText ? visible(page, name) : heading(page, name)).waitFor();
          await until(() => notification.status === 'read', `${type} has been read`);
        }
        await dispatch(page, popToTop());
      }
    }));
}
