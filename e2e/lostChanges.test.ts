// About: challenges, groups, memberRole, goals, habits, storeProducts, appointments, exerciseLibrary, programs, workoutDef

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { addPlan, extendPlan } from '@/common/programs/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { addNewClient } from '@/common/user/requests/actions';
import type { Action } from '@/core/store/action';
import {
  addChallengeParticipantsAction,
  removeChallengeParticipantAction,
} from '@/feature/community/challenges/actions';
import { challengePaths } from '@/feature/community/challenges/paths';
import { userGroupAdd } from '@/feature/community/groups/actions';
import { userGroupPaths } from '@/feature/community/groups/paths';
import { toPermission } from '@/feature/community/groups/permission';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { switchUserTrainer } from '@/feature/people/memberRole/actions';
import { saveCustomGoal } from '@/feature/progress/goals/actions';
import { saveCustomHabit } from '@/feature/progress/habits/actions';
import { format } from '@/feature/progress/habits/habitRequest';
import { habitPaths } from '@/feature/progress/habits/paths';
import { sendMessageFromShareProduct } from '@/feature/purchases/storeProducts/actions';
import type { OfferMessage } from '@/feature/purchases/storeProducts/types';
import {
  removeAppointment,
  selfCancelAppointment,
  selfRescheduleAppointment,
  updateAppointment,
} from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { addNewExercise } from '@/feature/training/exerciseLibrary/edit/actions';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { quickStartDailyWorkout } from '@/feature/training/workoutDef/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, readUnconfirmed, send, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

const [CLARA, BEN, TARA, OLIVE] = [people.fullClient, people.basicClient, people.trainer, people.owner].map(
  ({ profile }) => profile.id,
);

type Wish = { path: string; look: string; wish: () => Action; count: () => number };

/**
 * Sends a change twice. Its response is lost, and the check for the result fails too. So the app doesn't know the result, and
 * the user tries again.
 */
const wishTwice = async (it: Journey, { path, look, wish, count }: Wish) => {
  const { page, sandbox } = it;
  const { faults, requests } = sandbox;
  const before = count();
  faults.lose = { [path]: 1 };
  faults.refuse = { [look]: { status: 503 } };
  await send(page, wish());
  await readUnconfirmed(page);
  faults.refuse = {};
  requests.length = 0;
  await send(page, wish());
  await untilQuiet(it);
  assert.equal(count() - before, 1, path);
  assert.ok(!requests.some((request) => request.path === path), `${path} isn’t sent again`);
  // For a phase, a message says that it has already been extended.
  const news = page.getByRole('alertdialog').getByRole('button', { name: 'OK', exact: true });
  if (await news.isVisible()) await news.click();
};

test("items that a trainer has added without a response exist once, and a second attempt isn't rejected because of them", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business } = sandbox;
    await open('owner');
    await untilHome(page);
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
    await untilQuiet(it);

    const phases = () => business.ownPhases[CLARA];
    const last = phases().at(-1);
    assert.ok(last?.endDate);
    const { id: lastID, endDate } = last;
    const named = (name: string) => (one: { name?: string }) => one.name === name;
    const tomorrow = dayjs().add(1, 'day').toDate();
    const offer: OfferMessage = {
      userID: OLIVE,
      recipients: [CLARA, BEN],
      subject: '',
      body: 'For you',
      threadType: 'mainThread',
      conversationType: 'single',
      productInfo: { planID: 801, couponID: null },
    };
    const wishes: Wish[] = [
      {
        path: userPaths.add,
        look: userPaths.find,
        wish: () =>
          addNewClient({ firstName: 'Nora', lastName: 'Quist', email: 'nora@quist.example.com', role: 'fullAccess' }),
        count: () => Object.values(business.profiles).filter(({ lastName }) => lastName === 'Quist').length,
      },
      {
        path: exercisePaths.add,
        look: exercisePaths.search,
        wish: () => addNewExercise({ name: 'Lantern carry', description: '', recordType: 'strength', tags: [] }),
        count: () => [...business.exercises.values()].filter(named('Lantern carry')).length,
      },
      {
        path: userGroupPaths.add,
        look: userGroupPaths.getList,
        wish: () => userGroupAdd('Night owls', 'running', 'trainingGroup', toPermission()),
        count: () => business.userGroups.filter(named('Night owls')).length,
      },
      {
        path: habitPaths.add,
        look: habitPaths.getList,
        wish: () => {
          const habit = {
            userID: CLARA,
            type: 'customHabit',
            name: 'Read a page',
            startDate: getAPIFormattedDate(tomorrow),
          };
          return saveCustomHabit(null, format(habit), CLARA);
        },
        count: () => business.habits[CLARA].filter(named('Read a page')).length,
      },
      {
        path: planWorkoutPaths.add,
        look: planWorkoutPaths.getList,
        wish: () => addPlan({ name: 'Extra', planType: 'regular' }),
        count: () => phases().filter(named('Extra')).length,
      },
      {
        path: planWorkoutPaths.extend,
        look: planWorkoutPaths.getList,
        wish: () => extendPlan(lastID, 1, 'week'),
        count: () => dayjs(phases().find(({ id }) => id === lastID)?.endDate).diff(endDate, 'week'),
      },
      {
        path: messengerPaths.sendMassMessage,
        look: messengerPaths.getThread,
        wish: () => sendMessageFromShareProduct(offer),
        count: () =>
          [...business.threads.values()].flatMap(({ messages }) => messages.filter(({ body }) => body === 'For you'))
            .length / offer.recipients.length,
      },
    ];
    for (const wish of wishes) await wishTwice(it, wish);

    // Sending the same offer again from a new form creates a second one.
    const offers = () =>
      [...business.threads.values()].flatMap(({ messages }) => messages.filter(({ body }) => body === 'Once more'));
    const share = async () => {
      await send(page, navigateTo(RouteNames.ProductShare, { from: 'calendar', selectedClients: [{ userID: CLARA }] }));
      await send(page, sendMessageFromShareProduct({ ...offer, recipients: [CLARA], body: 'Once more' }));
      await untilQuiet(it);
    };
    sandbox.faults.lose = { [messengerPaths.sendMessage]: 1 };
    sandbox.faults.refuse = { [messengerPaths.getThread]: { status: 503 } };
    await share();
    await readUnconfirmed(page);
    sandbox.faults.refuse = {};
    await send(page, navigateBack());
    await share();
    assert.equal(offers().length, 2);
  }));

/** Sends a change whose response is lost, and checks that it is done without an error message. */
const changeUnheard = async (it: Journey, path: string, wish: Action, isDone: () => boolean) => {
  const { page, sandbox } = it;
  sandbox.faults.lose = { [path]: 1 };
  await send(page, wish);
  await until(isDone, path);
  await untilQuiet(it);
  assert.equal(sandbox.faults.lose[path], 0);
  assert.equal(await page.getByRole('alertdialog').count(), 0, `${path} isn’t told as a failure`);
};

test("a client's changes are done although the response is lost", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const later = business.appointments.filter(
      ({ startDate, appointmentType }) =>
        startDate > dayjs.utc().add(3, 'day').format('YYYY-MM-DD') && appointmentType?.selfCancelHours !== undefined,
    );
    const lesson = later.find(({ appointmentType }) => appointmentType?.isGroupAppointment);
    const session = later.find(
      ({ appointmentType, attendents }) => !appointmentType?.isGroupAppointment && attendents?.[0].userID === CLARA,
    );
    assert.ok(lesson && session);
    lesson.attendents = [...(lesson.attendents ?? []), { userID: CLARA }];

    const time = dayjs.utc(session.startDate).add(2, 'hour').format('YYYY-MM-DD HH:mm:ss');
    const isMoved = () => session.startDate === time;
    await changeUnheard(it, appointmentPaths.selfReschedule, selfRescheduleAppointment(session.id, time), isMoved);
    const hasLeft = () => !lesson.attendents?.some(({ userID }) => userID === CLARA);
    await changeUnheard(it, appointmentPaths.selfCancel, selfCancelAppointment(lesson.id, ''), hasLeft);

    const message = [...business.threads.values()]
      .flatMap(({ messages }) => messages)
      .find(({ body }) => body?.startsWith('Who tries this one'));
    assert.ok(message?.workoutID);
    const start = quickStartDailyWorkout({ messageID: message.id, workoutID: message.workoutID });
    await wishTwice(it, {
      path: dailyWorkoutPaths.set,
      look: messengerPaths.getMessage,
      wish: () => start,
      count: () =>
        planOf(business, CLARA).filter(({ id }) => business.dailyWorkouts[id]?.messageID === message.id).length,
    });
  }));

test("a trainer's changes to a class, a challenge or a reassigned client are done although the response is lost", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business } = sandbox;
    await open('trainer');
    await untilHome(page);
    await untilQuiet(it);
    const lesson = business.appointments.find(
      ({ userID, startDate, attendents = [] }) =>
        userID === TARA && startDate > dayjs.utc().format('YYYY-MM-DD') && attendents.length > 2,
    );
    assert.ok(lesson?.appointmentType);
    const toLocal = (time: string) => dayjs.utc(time).local().format('YYYY-MM-DD HH:mm:ss');
    const attendents = (lesson.attendents ?? []).map(({ userID }) => ({ userID }));
    const [gone, ...staying] = attendents;
    const times = { startDate: toLocal(lesson.startDate), endDate: toLocal(lesson.endDate) };
    const { appointmentTypeID } = lesson.appointmentType;
    const seen = { ...times, attendents };
    const change = { id: lesson.id, appointmentTypeID, ...times, attendents: staying, seen };
    await changeUnheard(
      it,
      appointmentPaths.update,
      updateAppointment({ ...change, restoreSessionCredits: false }),
      () => !lesson.attendents?.some(({ userID }) => userID === gone.userID),
    );
    await changeUnheard(
      it,
      appointmentPaths.remove,
      removeAppointment({ id: lesson.id, known: staying, restoreSessionCredits: false }),
      () => !business.appointments.includes(lesson),
    );

    for (const type of ['leaderBoard', 'threshold']) {
      const challenge = business.challenges.find(
        ({ challengeType, members }) => challengeType === type && members[TARA] === 'challengeLeader',
      );
      assert.ok(challenge, type);
      const { challengeID, members } = challenge;
      delete members[CLARA];
      await changeUnheard(
        it,
        challengePaths.addParticipants,
        addChallengeParticipantsAction(challengeID, [CLARA]),
        () => CLARA in members,
      );
      await changeUnheard(
        it,
        challengePaths.removeParticipants,
        removeChallengeParticipantAction({ challengeID, userID: CLARA }),
        () => !(CLARA in members),
      );
    }

    const client = business.profiles[CLARA];
    assert.equal(client.trainerID, TARA);
    const handOver = switchUserTrainer(
      { userID: CLARA, locationID: client.locationID ?? 0, trainerID: OLIVE },
      { locationID: client.locationID, trainerID: TARA },
    );
    await changeUnheard(it, userPaths.switchTrainer, handOver, () => client.trainerID === OLIVE);
  }));

test("a late response for one client doesn't change the next client's form", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    await open('trainer');
    await untilHome(page);
    await untilQuiet(it);
    const openForm = navigateTo('CustomGoal');
    await send(page, openForm);
    const field = page.getByRole('textbox').last();
    await field.waitFor();
    sandbox.faults.delay = 2000;
    await send(page, saveCustomGoal(null, 'Swim a mile', CLARA), navigateBack(), openForm);
    await until(() => sandbox.business.goals[CLARA]?.some(({ text }) => text === 'Swim a mile'));
    sandbox.faults.delay = 0;
    await untilQuiet(it);
    await field.fill('Sleep more', { timeout: 5000 });
  }));
