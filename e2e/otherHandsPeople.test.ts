// About: people, progress, challenges, groups

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import isEqual from 'fast-deep-equal';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo, resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import {
  deleteUser,
  saveCertifications,
  saveUserSettings,
  setUserTag,
  userSetConsultation,
} from '@/common/user/requests/actions';
import type { Action } from '@/core/store/action';
import { deleteChallengeAction } from '@/feature/community/challenges/actions';
import { challengePaths } from '@/feature/community/challenges/paths';
import { deleteGroup, getAddons, setGroup, setPermission } from '@/feature/community/groups/actions';
import { userGroupPaths } from '@/feature/community/groups/paths';
import { closeSession, openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { changePrivilege, switchUserTrainer } from '@/feature/people/memberRole/actions';
import { openProfile } from '@/feature/people/profile/actions';
import { deleteTrainerNote, saveTrainerNote } from '@/feature/people/trainerNotes/actions';
import { trainerNotePaths } from '@/feature/people/trainerNotes/paths';
import { deleteBodyStats, saveBodyStats } from '@/feature/progress/bodyStats/actions';
import { bodyStatsPaths } from '@/feature/progress/bodyStats/paths';
import { deleteFMS, saveFMS } from '@/feature/progress/fms/actions';
import { fmsPaths } from '@/feature/progress/fms/paths';
import type { FmsRecord } from '@/feature/progress/fms/types';
import { deleteGoal, openCustomGoal, openNutritionGoal } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import {
  deleteDailyHabitItem,
  deleteHabit,
  openEditHabit,
  saveQuillmoorHabit,
} from '@/feature/progress/habits/actions';
import { habitPaths } from '@/feature/progress/habits/paths';
import { HABIT_TYPES, type Habit } from '@/feature/progress/habits/types';
import { setDashConfigration } from '@/feature/progress/progressTiles/actions';
import { measuresOf } from '../sandbox/seed/bodyStats';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import { fmsOf } from '../sandbox/seed/fms';
import { habitsOf } from '../sandbox/seed/habits';
import { notesOf } from '../sandbox/seed/trainerNotes';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

/**
 * Names are bound by position, so both lists must stay in the same order.
 */
const [CLARA, OLIVE, SAM, TARA] = [people.fullClient, people.owner, people.sharedTrainer, people.trainer].map(
  ({ profile }) => profile.id,
);
const JONAS = 102;

/** A record that the app and other users change at the same time. */
type Shared<Value> = {
  /**
   * The endpoint that the app's change goes to. The test uses it to lose the response of the first
   * attempt.
   */
  path: string;
  /** The app's change. It is based on the record as the app has loaded it. */
  wish: Action;
  /** The other users' changes: one after the app has loaded the record, and one after a response was lost. */
  change: (value: Value) => void;
  /**
   * The arguments for the two calls of `change`. They must differ, or the second check couldn't
   * tell a kept change from an undone one.
   */
  values: [Value, Value];
  /**
   * Reads the sandbox's current record. It is a function because the test looks twice.
   */
  now: () => unknown;
  /** The final record, with the app's change and the latest one of the other users. */
  expected: (value: Value) => unknown;
};
/**
 * Does nothing at run time. It lets the compiler infer one `Value` per record, so that `change`,
 * `values` and `expected` agree, and then widens it so that different records fit in one table.
 */
const shared = <Value>(record: Shared<Value>) => record as Shared<any>;

type Business = Journey['sandbox']['business'];

/**
 * Each entry is a function, so it is built only when its turn comes. The order matters, because
 * several entries change the same client and start from what earlier ones left behind.
 */
const records: Record<string, (business: Business) => Shared<any>> = {
  'a note': (business) => {
    const [note] = notesOf(business, CLARA);
    const { id, content } = note;
    // What the app's user saw when editing. The line below gives the note the same value, so the
    // two agree at the start.
    const seen = { content, injury: false };
    note.injury = false;
    // Only the content differs from `seen`. That is how the injury mark can be recognized as
    // untouched, although it is sent along.
    const wish = { noteID: id, userID: CLARA, attachTo: null, content: 'Knee is fine', injury: false, seen };
    return shared({
      path: trainerNotePaths.set,
      wish: saveTrainerNote(wish),
      // The mark becomes true and then false. Sending the first merged result again would bring
      // back true, so the second value catches a retry that reuses old data.
      change: (injury) => Object.assign(note, { injury }),
      values: [true, false],
      now: () => [note.content, note.injury],
      expected: (injury) => ['Knee is fine', injury],
    });
  },
  'a client’s coaching': (business) => {
    const client = business.profiles[CLARA];
    const { locationID, trainerID } = client;
    const seen = { role: 'fullAccess', locationID, trainerID } as const;
    return shared({
      path: userPaths.setPrivilege,
      wish: changePrivilege({ userID: CLARA, ...seen, role: 'offline' }, seen),
      change: (id) => Object.assign(client, { trainerID: id }),
      values: [OLIVE, SAM],
      now: () => [client.role, client.trainerID],
      expected: (id) => ['offline', id],
    });
  },
  'a client’s trainer': (business) => {
    const client = business.profiles[CLARA];
    // These values are what the previous record leaves behind: its change made the role 'offline',
    // and its last value made Sam the trainer. Moving or removing that record breaks this one.
    const seen = { role: 'offline', locationID: 1, trainerID: SAM } as const;
    return shared({
      path: userPaths.switchTrainer,
      wish: switchUserTrainer({ userID: CLARA, locationID: 1, trainerID: TARA }, seen),
      change: (locationID) => Object.assign(client, { locationID }),
      values: [2, 1],
      now: () => [client.trainerID, client.locationID],
      expected: (locationID) => [TARA, locationID],
    });
  },
  tags: (business) => {
    const client = business.profiles[CLARA];
    const seen = ['Mornings'];
    // The list is copied, because `change` adds to the client's own list. With a shared list,
    // `seen` would grow too, and the other user's tag would look already known.
    client.tags = { ...client.tags, user: [...seen] };
    return shared({
      path: userPaths.setTag,
      wish: setUserTag(CLARA, [...seen, 'Rehab'], seen),
      // Tags add up instead of replacing each other, so after the second change both 'Travels' and
      // 'Vegan' must be there.
      change: (tag) => client.tags?.user?.push(tag),
      values: ['Travels', 'Vegan'],
      // Sorting leaves the order of the additions out of the comparison.
      now: () => client.tags?.user?.toSorted(),
      expected: (tag) => ['Mornings', 'Rehab', 'Travels', ...(tag === 'Vegan' ? [tag] : [])],
    });
  },
  'the consultation': ({ consultations }) => {
    // A copy, so that `seen` keeps the old number of days when `change` alters the original.
    const seen = { ...consultations[CLARA] };
    return shared({
      path: userPaths.setConsultation,
      wish: userSetConsultation(CLARA, { ...seen, goal: 'Swim a mile' }, seen),
      change: (daysPerWeek) => Object.assign(consultations[CLARA], { daysPerWeek }),
      values: [5, 2],
      now: () => [consultations[CLARA].goal, consultations[CLARA].daysPerWeek],
      expected: (daysPerWeek) => ['Swim a mile', daysPerWeek],
    });
  },
  certificates: ({ profiles }) => {
    const trainer = profiles[OLIVE];
    trainer.certificates = [];
    return shared({
      path: userPaths.setProfile,
      wish: saveCertifications(OLIVE, 'Yoga'),
      change: (name) => trainer.certificates?.push(name),
      values: ['First aid', 'Pilates'],
      now: () => trainer.certificates?.toSorted(),
      // For 'First aid' this gives First aid and Yoga, and for 'Pilates' all three. Yoga appears
      // once, so a retry that adds it again also fails.
      expected: (name) => ['First aid', ...(name === 'Pilates' ? [name] : []), 'Yoga'],
    });
  },
  settings: ({ userSettings }) => {
    const settings = userSettings[OLIVE];
    return shared({
      path: userPaths.setSettings,
      wish: saveUserSettings({ userid: OLIVE, userSettings: { email: { news: true } } }),
      // The wish names only `news`, so this other key of the same email settings has to survive
      // the save.
      change: (clientDailySummary) => {
        settings.email = { ...settings.email, clientDailySummary };
      },
      values: [true, false],
      now: () => [settings.email?.news, settings.email?.clientDailySummary],
      expected: (clientDailySummary) => [true, clientDailySummary],
    });
  },
  'the tiles of the home': ({ dashTiles }) => {
    // The tiles as `enter` has set them up. The wish puts the weight first and leaves out sleep,
    // so it is a move and a removal in one save.
    const [steps, sleep, weight] = ['steps', 'sleep', 'bodyWeight'].map((type) => ({ type }));
    return shared({
      path: userPaths.setDashConfiguration,
      wish: setDashConfigration([weight, steps]),
      change: (type) => dashTiles[CLARA].push({ type }),
      values: ['bodyFat', 'caloricIntake'],
      now: () => dashTiles[CLARA].map(({ type }) => type),
      // After 'bodyFat' the result is bodyWeight, steps, bodyFat; after 'caloricIntake' that tile
      // follows too. Sleep must stay away both times, although the list on the server has grown.
      expected: (type) =>
        [weight, steps, { type: 'bodyFat' }, ...(type === 'bodyFat' ? [] : [{ type }])]
          .map((tile) => tile.type)
          .filter((one) => one !== sleep.type),
    });
  },
  'a group': ({ userGroups: [group] }) => {
    const { id, name, icon } = group;
    return shared({
      path: userGroupPaths.set,
      wish: setGroup(id, 'Sunset runners', icon, { name, icon }),
      change: (next) => Object.assign(group, { icon: next }),
      values: ['ql-emoji-lion', 'ql-emoji-rocket'],
      now: () => [group.name, group.icon],
      expected: (next) => ['Sunset runners', next],
    });
  },
  'a group’s settings': ({ userGroups: [group] }) => {
    const { id, permission } = group;
    // Changes one flag and copies the others beside it, because `Object.assign` below replaces the
    // nested object as a whole.
    const voices = (clientCanPostVoiceMessage: boolean) => ({
      voiceMessagePermissions: { ...permission.voiceMessagePermissions, clientCanPostVoiceMessage },
    });
    return shared({
      path: userGroupPaths.setAddons,
      wish: setPermission(id, { ...permission, post: 'trainer' }),
      change: (allowed) => Object.assign(group.permission, voices(allowed)),
      values: [true, false],
      now: () => group.permission,
      expected: (allowed) => ({ post: 'trainer', ...voices(allowed) }),
    });
  },
  'a movement screen': (business) => {
    const item = planOf(business, CLARA).findLast(({ type, status }) => type === 'fms' && status === 'tracked');
    assert.ok(item);
    // This is the sandbox's own record, so later changes to it are what the app's save meets.
    const kept = fmsOf(business, CLARA, item);
    const { id, date } = item;
    // The exercises are nested, so a shallow copy would still share them, and the other user's
    // notes would show up in `seen`.
    const exercises = structuredClone(kept.exercises);
    const seen: FmsRecord = { id, userID: CLARA, date, type: kept.type, status: 'tracked', exercises };
    const scoreOf = (wanted: string) => kept.exercises.find(({ type }) => type === wanted);
    // Edits the notes of one exercise, while the other user writes notes on another. A save that
    // replaced the whole list would lose those.
    const edited = exercises.map((one) => (one.type === 'deepSquat' ? { ...one, notes: 'Heels up' } : one));
    return shared({
      path: fmsPaths.set,
      wish: saveFMS({ ...seen, exercises: edited, seen }),
      // If the exercise were missing, the change would have no effect and the comparison below
      // would fail.
      change: (notes) => Object.assign(scoreOf('hurdleStep') ?? {}, { notes }),
      values: ['Shaky', 'Steady'],
      now: () => [scoreOf('deepSquat')?.notes, scoreOf('hurdleStep')?.notes],
      expected: (notes) => ['Heels up', notes],
    });
  },
  'body stats': (business) => {
    const item = planOf(business, CLARA).findLast(({ type, status }) => type === 'bodyStat' && status === 'tracked');
    assert.ok(item);
    const { id, date } = item;
    // The other user moves the record to an earlier day. The wish still carries the original date,
    // which must not move it back.
    const dayBefore = (days: number) => getAPIFormattedDate(dayjs(date).subtract(days, 'day'));
    return shared({
      path: bodyStatsPaths.set,
      wish: saveBodyStats({ id, date, bodyMeasures: { restingHeartRate: 48 } }),
      change: (day) => Object.assign(item, { date: day }),
      values: [dayBefore(1), dayBefore(2)],
      now: () => [measuresOf(business, CLARA, item).restingHeartRate, item.date],
      expected: (day) => [48, day],
    });
  },
  'a habit': (business) => {
    const habit = habitsOf(business, CLARA).find(({ type }) => type !== 'customHabit');
    assert.ok(habit);
    // Copies the nested days too, so the app's base stays as it was when the habit's days change.
    const seen = structuredClone(habit);
    return shared({
      path: habitPaths.set,
      wish: saveQuillmoorHabit(habit.id, { ...seen, duration: 8, seen }),
      // The days are [1] before the save and [2, 4] between the attempts. The app sends the old
      // days along with its new duration, and they must not win.
      change: (dayOfWeeks) => Object.assign(habit, { repeatDetail: { dayOfWeeks } }),
      values: [[1], [2, 4]],
      now: () => [habit.duration, habit.repeatDetail.dayOfWeeks],
      expected: (dayOfWeeks) => [8, dayOfWeeks],
    });
  },
};

const enter = async (it: Journey) => {
  // Has to happen before the app opens, so that it loads exactly these tiles. The tests that
  // rearrange tiles count on this order.
  it.sandbox.business.dashTiles[CLARA] = ['steps', 'sleep', 'bodyWeight'].map((type) => ({ type }));
  await it.open('owner');
  await untilHome(it.page);
  await seesNoHints(it.page, OLIVE);
  // The owner works inside Clara's session from here on. The save of a group's settings carries no
  // `seen`, so the addons are requested now, before any test changes them.
  await send(it.page, openSession(CLARA, OPEN_MODE.SWITCH_INTO), getAddons(1));
  // Everything must be loaded before the sandbox's records are changed. Otherwise, the app could
  // already know the other users' changes.
  await untilQuiet(it);
};
/**
 * Returns the texts of the open dialogs. An empty list means that the user was told of no problem.
 */
const told = (it: Journey) => it.page.getByRole('alertdialog').allInnerTexts();

test("other users' changes before a save and between its two attempts are kept", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults } = sandbox;
    await enter(it);
    for (const [name, describe] of Object.entries(records)) {
      const { path, wish, change, values, now, expected } = describe(business);
      // The app isn't informed, so the wish it sends next is based on an outdated record.
      change(values[0]);
      // Loses one response for this path. The request itself still takes effect, so the app can't
      // know that its change was saved, and it tries again.
      faults.lose = { [path]: 1 };
      await send(page, wish);
      // The count falls to 0 once the first attempt has used it up. Only then can the second
      // change come between the two attempts.
      await until(() => !faults.lose[path], `${name} is sent`);
      // For the note, this is 'Knee is fine' with the injury mark at true. After the next change
      // and the retry, the mark must be false and the text the same.
      assert.deepEqual(now(), expected(values[0]), `${name}, changed before`);
      change(values[1]);
      // Waits for the retry to finish. Checking earlier would only show the state before it.
      await untilQuiet(it);
      assert.deepEqual(now(), expected(values[1]), `${name}, changed between`);
      assert.deepEqual(await told(it), [], name);
    }
  }));

/**
 * Takes the last visible match, so that the same text on a covered screen isn't clicked.
 */
const press = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().click();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const seesNoHints = (page: Page, id: number) => skipHints(page, id);

test("saving a form that was opened before a colleague's change doesn't undo that change", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    const { business } = sandbox;
    const client = business.profiles[CLARA];
    business.mealPlans[CLARA] = undefined;
    await enter(it);

    const [note] = notesOf(business, CLARA);
    note.injury = false;
    await send(page, openProfile(CLARA));
    await page.getByTestId('test:id/nav_routes_profile_notes').last().click();
    await press(page, note.content);
    await page.getByPlaceholder('Type notes here').fill('Prefers evenings');
    // The form is already open and still holds the mark as false. Saving must send on the new text
    // without putting that old value back.
    note.injury = true;
    await press(page, 'Save');
    await until(() => note.content === 'Prefers evenings', 'the note');
    assert.equal(note.injury, true);

    await send(page, navigateTo('ChangeClientRole', { clientId: CLARA }));
    await press(page, 'Offline');
    // The trainer changes between opening and saving the form. Only the role was edited, so Sam
    // must stay.
    client.trainerID = SAM;
    await press(page, 'Save');
    await until(() => client.role === 'offline', 'the coaching');
    assert.equal(client.trainerID, SAM);

    await send(page, resetTo('SessionMain'));
    await button(page, 'Arrange tiles').click();
    // Moves Sleep from the second place to the third: steps, bodyWeight, sleep. The tile that a
    // colleague adds next must end up behind these three.
    await page.getByLabel('Move Sleep', { exact: true }).press('ArrowDown');
    business.dashTiles[CLARA].push({ type: 'bodyFat' });
    await press(page, 'Save');
    const tiles = () => business.dashTiles[CLARA].map(({ type }) => type).join();
    await until(() => tiles() === 'steps,bodyWeight,sleep,bodyFat', 'the tiles');

    await page.getByRole('tab', { name: 'Goals' }).click();
    const goal = business.goals[CLARA]?.find(({ type, achieved }) => type === 'nutritionGoal' && !achieved);
    assert.ok(goal);
    // The name contains the current number of calories, so the pattern accepts any number.
    await button(page, /^More options, Eat \d+ Calories/).click();
    await press(page, 'Edit');
    await page.getByRole('textbox', { name: 'Calories per day' }).fill('2345');
    // The form shows the goal as it was before this line. The sandbox gets a new way of tracking,
    // while the user changes only the calories.
    goal.trackingType = 'trackWithMFP';
    await press(page, 'Save');
    await until(() => goal.caloricGoal === 2345, 'the goal');
    assert.equal(goal.trackingType, 'trackWithMFP');

    const habit = habitsOf(business, CLARA).find(({ type }) => type === HABIT_TYPES.eatVeggies);
    assert.ok(habit);
    // The form gets a copy. With the sandbox's own object, it would see the new duration at once,
    // and there would be no conflict to test.
    await send(page, openEditHabit(structuredClone(habit) as Habit));
    await page.getByRole('checkbox', { name: 'Monday' }).click();
    habit.duration = 9;
    await press(page, 'Save');
    // Waits until the habit has two days, the sign that the click on Monday was saved. Only then
    // does the check of the duration mean anything.
    await until(() => habit.repeatDetail.dayOfWeeks.length === 2, 'the habit');
    assert.equal(habit.duration, 9);
    // The form must have closed before the session is left.
    await page.getByRole('tab', { name: 'Goals' }).waitFor();

    // The settings belong to the selected user. So leave the client's session first.
    await send(page, closeSession());
    const other = await join('owner');
    const settings = business.userSettings[OLIVE];
    const toggle = (phone: Page, name: string) => phone.getByRole('switch', { name }).last().click();
    // Both phones open the settings before either changes one. So the second phone still has the
    // old weekly summary when it saves.
    for (const phone of [page, other]) await send(phone, navigateTo('SettingsAndNotifications'));
    await toggle(page, 'Weekly client summary');
    await until(() => settings.email?.weeklyFollowup === true, 'the first phone');
    await toggle(other, 'Growth resources and updates');
    await until(() => settings.email?.news === true, 'the second phone');
    // The save from the second phone must carry only its own switch, not its outdated copy of the
    // others.
    assert.equal(settings.email?.weeklyFollowup, true);
  }));

/** Items that another user has deleted while they are on the screen, with the action that deletes them here. */
const deletions: Record<string, (business: Business) => [remove: () => void, wish: Action, path: string]> = {
  'a note': (business) => {
    // The id is read while this entry is built, before `remove` takes the note away. So the action
    // still names the deleted note.
    const notes = notesOf(business, CLARA);
    return [() => notes.shift(), deleteTrainerNote(notes[0].id, CLARA), trainerNotePaths.delete];
  },
  'a goal': ({ goals }) => {
    const [goal, ...others] = goals[CLARA] ?? [];
    return [() => Object.assign(goals, { [CLARA]: others }), deleteGoal(goal.id, CLARA), goalPaths.delete];
  },
  'a habit': (business) => {
    const [habit, ...others] = habitsOf(business, CLARA);
    return [() => Object.assign(business.habits, { [CLARA]: others }), deleteHabit(habit.id), habitPaths.delete];
  },
  'a group': ({ userGroups }) => [() => userGroups.shift(), deleteGroup(userGroups[0].id), userGroupPaths.delete],
  'a challenge': ({ challenges }) => {
    // Prefers a challenge that Olive leads, because she is the one who deletes it. If there is
    // none, the first one is used.
    const led = challenges.find(({ members }) => members[OLIVE] === 'challengeLeader') ?? challenges[0];
    return [
      () => challenges.splice(challenges.indexOf(led), 1),
      deleteChallengeAction(led.challengeID),
      challengePaths.delete,
    ];
  },
  ...Object.fromEntries(
    (
      [
        ['bodyStat', bodyStatsPaths.delete, ({ id, date }) => deleteBodyStats(id, date)],
        ['fms', fmsPaths.delete, ({ id }) => deleteFMS(id)],
        ['habit', habitPaths.deleteDailyItem, ({ id }) => deleteDailyHabitItem(id)],
      ] as [string, string, (item: PlannedItem) => Action][]
    ).map(([kind, path, wish]) => [
      `a day’s ${kind}`,
      (business: Business) => {
        // One generated entry per kind. It deletes a single day's item, so for a habit the path
        // differs from that of the entry above, which deletes the habit itself.
        const item = planOf(business, CLARA).findLast(({ type }) => type === kind);
        assert.ok(item);
        // Compares objects, not ids, so only this one item leaves the plan.
        const remove = () => {
          business.plans[CLARA] = planOf(business, CLARA).filter((one) => one !== item);
        };
        return [remove, wish(item), path];
      },
    ]),
  ),
  'a client': ({ challenges, profiles }) => {
    const remove = () => {
      delete profiles[JONAS];
      // The client also leaves all challenges, so that no list of members still names a profile
      // that is gone.
      for (const { members } of challenges) delete members[JONAS];
    };
    return [remove, deleteUser(JONAS), userPaths.delete];
  },
};

test('deleting an item that another user has already deleted removes it from the screen', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, requests } = sandbox;
    await enter(it);
    await page.getByRole('tab', { name: 'Goals' }).click();
    const known = page.getByRole('button', { name: 'More options, Run 10 km without a break' });
    // The menu is opened before the goal disappears from the sandbox. So the user acts on an item
    // that the screen still shows.
    await known.click();
    business.goals[CLARA] = business.goals[CLARA]?.filter(({ text }) => text !== 'Run 10 km without a break');
    await press(page, 'Delete');
    // The first press chooses the entry in the menu, and this one confirms it.
    await press(page, 'Delete');
    await known.waitFor({ state: 'detached' });
    for (const [name, describe] of Object.entries(deletions)) {
      const [remove, wish, path] = describe(business);
      remove();
      // Empties the list in place, so that the answers below belong to this deletion alone.
      requests.length = 0;
      await send(page, wish);
      await untilQuiet(it);
      // The logged paths have no leading slash, so it is removed from the constant before
      // comparing.
      const answers = requests.filter((one) => one.path === path.replace(/^\//, '')).map(({ status }) => status);
      // A 200 would mean that the item was still there, and then the test would have shown an
      // ordinary deletion.
      assert.ok(!answers.includes(200), `${name}: ${answers}`);
      assert.deepEqual(await told(it), [], name);
    }
  }));

test('of two changes the newer one wins, without undoing other parts of the older one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults } = sandbox;
    await enter(it);
    const [note] = notesOf(business, CLARA);
    const seen = { content: note.content, injury: false };
    note.injury = false;
    const settings = business.userSettings[OLIVE];
    const client = business.profiles[CLARA];
    const { locationID, trainerID } = client;
    const coaching = { role: 'fullAccess', locationID, trainerID } as const;
    // The change comes after the seen values and overrides them. `seen` itself stays the same in
    // every call, so both saves claim to start from the same note.
    const saveNote = (change: object) =>
      saveTrainerNote({ noteID: note.id, userID: CLARA, attachTo: null, ...seen, ...change, seen });
    const saveEmail = (email: object) => saveUserSettings({ userid: OLIVE, userSettings: { email } });
    // Each entry has a path, the actions from oldest to newest, a function that reads the result,
    // and the expected result. For the settings, `news` goes to true and back to false, while
    // `weeklyFollowup` changes once in between: the result is [false, true].
    const pairs: [string, Action[], () => unknown, unknown][] = [
      [
        trainerNotePaths.set,
        [saveNote({ injury: true }), saveNote({ content: 'Likes rowing' })],
        () => [note.content, note.injury],
        ['Likes rowing', true],
      ],
      [
        userPaths.setSettings,
        [saveEmail({ news: true }), saveEmail({ weeklyFollowup: true }), saveEmail({ news: false })],
        () => [settings.email?.news, settings.email?.weeklyFollowup],
        [false, true],
      ],
      [
        userPaths.setPrivilege,
        (['offline', 'fullAccessWithOneWayMessage'] as const).map((role) =>
          changePrivilege({ userID: CLARA, ...coaching, role }, coaching),
        ),
        () => client.role,
        'fullAccessWithOneWayMessage',
      ],
    ];
    for (const [path, [first, ...others], now, expected] of pairs) {
      // The delay keeps requests under way long enough for the newer changes to be sent before the
      // older one is finished.
      faults.delay = { [path]: 800 };
      // The older change loses its response and is tried again. That retry could arrive after the
      // newer change and overwrite it, which is the case tested here.
      faults.lose = { [path]: 1 };
      await send(page, first);
      await until(() => !faults.lose[path], path);
      // Sent right after the first attempt was used up, without waiting for its retry.
      await send(page, ...others);
      await untilQuiet(it);
      // The result may pass through other states first, so this waits for the right one.
      await until(() => isEqual(now(), expected), path);
      // A late retry could still spoil a result that was right for a moment. So the app becomes
      // quiet once more before the final check.
      await untilQuiet(it);
      assert.deepEqual(now(), expected, path);
    }
    assert.deepEqual(await told(it), []);
  }));

for (const size of ['phone', 'tablet'] as const) {
  test(`a form can be left on a ${size} if the response to its save doesn't arrive`, () =>
    journey(
      async (it) => {
        const { page, sandbox } = it;
        const { business, faults } = sandbox;
        business.mealPlans[CLARA] = undefined;
        await enter(it);
        const habit = structuredClone(
          habitsOf(business, CLARA).find(({ type }) => type === HABIT_TYPES.eatVeggies),
        ) as Habit;
        const field = (name: string) => page.getByRole('textbox', { name }).last();
        // Each form comes with one edit, so that there is something to save. The goal is a new
        // one, and the other two forms change existing records.
        const forms: [open: Action, fill: () => Promise<unknown>][] = [
          [openCustomGoal(undefined, CLARA), () => field('Goal').fill('Swim a mile')],
          [
            openNutritionGoal(business.goals[CLARA]?.find(({ type }) => type === 'nutritionGoal')?.id, CLARA),
            () => field('Calories per day').fill('2345'),
          ],
          [openEditHabit(habit), () => page.getByRole('checkbox', { name: 'Monday' }).click()],
        ];
        for (const [open, fill] of forms) {
          await send(page, open);
          await fill();
          // Set only after the form is open and filled in, so that loading it isn't slowed down.
          // The 20 seconds are far longer than the limits of 3 and 5 seconds below, so the form
          // can't be closing because of the response.
          faults.delay = 20_000;
          // Holds on to this very button. A locator would search again on each use and could find
          // the button of another form once this one is closed.
          const save = await button(page, /^(Save|Add)$/).elementHandle();
          await save?.click();
          // Makes sure that the save has started. Leaving before that would test only an unsaved
          // form.
          await until(() => save?.isDisabled(), `${open.type}: it is being saved`);
          await button(page, /^(Close|Back)$/).click({ timeout: 3000 });
          // A button that was removed from the page also counts as hidden, so both ways of closing
          // a form pass.
          await save?.waitForElementState('hidden', { timeout: 5000 });
          // The next form has to load normally, so the delay ends here.
          faults.delay = 0;
        }
      },
      { size },
    ));
}
