// About: progress, nutrition, community, home, purchases

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { MealFilterScreenType } from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { openNewMessageCompose } from '@/feature/community/messenger/actions/compose';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { emailAppSupport } from '@/feature/home/support/actions';
import { supportPaths } from '@/feature/home/support/paths';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { openCreateMealPlan, openMealPlanGoalChange } from '@/feature/nutrition/mealPlanner/actions/plan';
import { openClientRecipeForm } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import {
  openCustomGoal,
  openNutritionGoal,
  openWeightGoal,
  updateGoalNutritionType,
} from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import { goToSelfFreezeScreen } from '@/feature/purchases/membership/actions';
import {
  closeBrowser,
  type Journey,
  journey,
  keepPicture,
  kill,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const THEIR_THREAD = 5001;

const inFront = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, text: string) => inFront(page, text).click();
const button = (page: Page, name: RegExp) => page.getByRole('button', { name }).last();

type Form = {
  open: Action[] | ((it: Journey) => Action | Promise<Action>);
  fill: (page: Page) => Promise<unknown>;
  holds: (page: Page) => Promise<boolean>;
  /** A sheet over a form. It has no entries to lose. */
  isLayer?: boolean;
};

const typed = (find: (page: Page) => Locator, text: string) => ({
  fill: (page: Page) => find(page).last().fill(text),
  holds: async (page: Page) => (await find(page).count()) > 0 && (await find(page).last().inputValue()) === text,
});
const named = (name: string, text: string) => typed((page) => page.getByRole('textbox', { name }), text);
const chosen = (row: RegExp, option: string) => ({
  fill: async (page: Page) => {
    await button(page, row).click();
    await press(page, option);
  },
  holds: (page: Page) => inFront(page, option).isVisible(),
});
const ticked = (name?: string) => ({
  fill: (page: Page) => page.getByRole('checkbox', { name }).filter({ visible: true }).last().click(),
  holds: async (page: Page) => (await page.getByRole('checkbox', { name, checked: true }).count()) > 0,
});

const carbs = (page: Page) => page.getByRole('textbox', { name: /^Carbs/ });

const ofClients: Record<string, Form> = {
  goal: { open: [openCustomGoal(undefined, CLARA)], ...named('Goal', 'Run a race') },
  'goal weight': { open: [openWeightGoal(undefined, CLARA)], ...named('Goal weight', '61') },
  'heart rate': {
    open: [navigateTo('AddHealthData', { type: 'restingHeartRate' })],
    ...typed((page) => page.getByTestId('test:id/health_data_input'), '61'),
  },
  'goal of the meal plan': { open: [openMealPlanGoalChange()], ...chosen(/^Calories per day/, '3900 calories') },
  'calories per day': { open: [openNutritionGoal(undefined, CLARA)], ...named('Calories per day', '1800') },
  macros: {
    open: [updateGoalNutritionType('fullMacros'), navigateTo('Macros')],
    fill: async (page) => {
      await press(page, 'Grams');
      await carbs(page).last().fill('111');
    },
    holds: typed(carbs, '111').holds,
  },
  water: {
    open: [openWaterIntakeScreen({ date: getAPIFormattedDate() })],
    fill: (page) => press(page, '+ 250 ml'),
    holds: (page) => inFront(page, 'Save').isEnabled(),
  },
  'glasses of water': {
    open: [navigateTo('WaterIntakeHistory', { date: getAPIFormattedDate() })],
    fill: async (page) => {
      await button(page, /^Delete/).focus();
      await page.keyboard.press('Enter');
    },
    holds: (page) => inFront(page, 'Save').isEnabled(),
  },
  directions: {
    open: [openClientRecipeForm()],
    fill: async (page) => {
      await press(page, 'Directions');
      await page.getByRole('textbox', { name: 'Directions 1' }).fill('Whisk');
    },
    holds: named('Directions 1', 'Whisk').holds,
    isLayer: true,
  },
  'meal plan': { open: [openCreateMealPlan()], ...chosen(/^Dietary preference/, 'Vegan') },
  filter: { open: [navigateTo('MealFilter', { type: MealFilterScreenType.discover })], ...ticked('Vegan') },
  'message to support': { open: [emailAppSupport()], ...typed((page) => page.getByRole('textbox'), 'Help') },
};

const groupOf = ({ sandbox }: Journey) => sandbox.business.userGroups[0];
const challengeOf = ({ sandbox }: Journey) => sandbox.business.challenges[0].challengeID;
const groupName = typed((page) => page.getByPlaceholder('Name this group'), 'Moon shots');

const ofTrainers: Record<string, Form> = {
  group: { open: [navigateTo('AddGroup')], ...groupName },
  'name of a group': { open: (it) => navigateTo('RenameGroup', { id: groupOf(it).id, name: 'Sun' }), ...groupName },
  members: {
    open: (it) => navigateTo('GroupAddNewMembers', { threadId: groupOf(it).id, threadName: 'Sun' }),
    ...ticked(),
  },
  participants: { open: (it) => navigateTo('ChallengeAddParticipants', { challenge: challengeOf(it) }), ...ticked() },
  tags: {
    open: (it) => navigateTo('ChallengeAddParticipantsByTag', { challenge: challengeOf(it) }),
    ...ticked('Marathon'),
  },
  message: {
    open: [openNewMessageCompose()],
    fill: async (page) => {
      await page.getByTestId('test:id/search_bar_input').last().fill('Clara');
      await page
        .getByRole('button', { name: /^Clara/ })
        .filter({ visible: true })
        .last()
        .click();
      await page.getByPlaceholder('Type a message').last().fill('Hello there');
    },
    holds: async (page) =>
      (await page.getByPlaceholder('Type a message').last().inputValue()) === 'Hello there' &&
      (await page
        .getByText(/^Clara/)
        .filter({ visible: true })
        .count()) > 0,
  },
  photo: {
    open: async ({ page }) => {
      const uri = await keepPicture(page);
      const mediaData = {
        fileType: 'image/png',
        fileName: 'squat.png',
        uri,
        path: uri,
        previewUri: uri,
        width: 60,
        height: 60,
      };
      return openCommentFileScreen({ threadId: THEIR_THREAD, mediaData });
    },
    ...typed((page) => page.getByRole('textbox'), 'Look'),
  },
};

const bookOf = ({ sandbox: { business } }: Journey) => {
  const { id } = business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
  return { agreements: business.recurringAgreements[id], ...business.clubMembers[id] };
};

/** These forms take only seconds to fill in. So they ask before closing, but don't store their entries. */
const ofMembers: Record<string, Form> = {
  payment: { open: [navigateTo('MakePayment', {})], ...typed((page) => page.getByRole('textbox'), '$12.00') },
  'date of a card': {
    open: (it) => {
      const card = bookOf(it).methods.find(({ creditCardInfo }) => creditCardInfo) ?? assert.fail();
      return navigateTo('UpdateXOLPaymentMethod', { accountInfoId: card.accountInfoId });
    },
    ...typed((page) => page.getByLabel('Month'), '11'),
  },
  rest: { open: [goToSelfFreezeScreen()], ...chosen(/^Reason/, 'Holiday') },
  'end of a service': {
    open: (it) => navigateTo('CancelRecurringServiceScreen', { recurringServiceId: bookOf(it).agreements[0].id }),
    ...chosen(/Select Reason/, 'Health'),
  },
};

/** Opens the forms one over the other, and fills in a part of each. */
const fillAll = async (it: Journey, forms: Record<string, Form>) => {
  const { page } = it;
  for (const [name, { open, fill, holds }] of Object.entries(forms)) {
    await send(page, ...(typeof open === 'function' ? [await open(it)] : open));
    // The form below may look the same. So wait until the new one is open and empty.
    await until(async () => !(await holds(page)), `${name} is open`);
    await fill(page);
    await until(() => holds(page), `${name} is filled`);
  }
};

const question = (page: Page) => page.getByRole('alertdialog');
const goOn = async (page: Page) => {
  await question(page).waitFor();
  await question(page).getByRole('button').last().click();
};

/** Waits until a screen has closed. The form below may look the same, so only the time can tell. */
const untilLeft = (page: Page) => rest(page, 500);

const calendarChanged = { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR };
const cancelled = { action: 'appointment', type: PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT };
const accounts = [
  { key: 'fullClient', forms: ofClients, call: calendarChanged },
  { key: 'trainer', forms: ofTrainers, call: cancelled },
  { key: 'robinAtClub', forms: ofMembers, call: calendarChanged, areShort: true },
];

for (const { key, forms, call, areShort } of accounts) {
  test(`no form discards unsaved entries without a question, for ${key}`, () =>
    journey(async (it) => {
      const { page, open, sandbox } = it;
      const { business, pushes } = sandbox;
      const { id } = business.accounts.find((account) => account.key === key) ?? assert.fail();
      // A meal plan would make the nutrition goal read-only.
      business.mealPlans[id] = undefined;
      await open(`${key}&look=classic`);
      await untilHome(page);
      await until(() => [...business.devices.values()].some((device) => device.userID === id));
      await skipHints(page, id);
      await fillAll(it, forms);
      const [last, ...others] = Object.entries(forms).reverse();

      // Each form asks. If the last answer is "no", all of them stay open.
      pushes.send([id], { title: 'Northside', body: 'Have a look', action: call });
      await page.getByRole('alert').getByText('Northside').click();
      for (const _other of others) await goOn(page);
      await question(page).getByRole('button').first().click();
      assert.ok(await last[1].holds(page));

      if (!areShort) {
        await untilStored(page);
        await page.goto(sandbox.url);
      }
      for (const [name, { holds, isLayer }] of [last, ...others]) {
        await until(() => holds(page).catch(() => false), `${name} is there`);
        await page.goBack();
        await goOn(page);
        await untilLeft(page);
        if (!isLayer) continue;
        await page.goBack();
        await untilLeft(page);
      }
      await page.getByRole('tab').first().waitFor();
    }));
}

const saved = {
  goal: { path: goalPaths.add, open: openCustomGoal(undefined, CLARA), ...named('Goal', 'Run a race') },
  'message to support': {
    path: supportPaths.addSupportTicket,
    open: emailAppSupport(),
    ...typed((page) => page.getByRole('textbox'), 'Help'),
  },
  food: {
    path: nutritionPaths.addCustomFood,
    open: openCustomFood('add'),
    ...named('Food name', 'Plum jam'),
    fill: async (page: Page) => {
      await page.getByRole('textbox', { name: 'Food name' }).fill('Plum jam');
      for (const name of ['Calories', 'Protein (g)', 'Carbs (g)', 'Fat (g)']) {
        await page.getByRole('textbox', { name, exact: true }).fill('10');
      }
    },
  },
};

test('after a kill the next form is empty if the last one was saved, and has its entries if the save was rejected or not sent', () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    const { faults } = sandbox;
    let { page } = it;
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);
    for (const [name, { path, open: begin, fill, holds }] of Object.entries(saved)) {
      for (const fate of ['sent', 'refused', 'not sent']) {
        const isRefused = fate === 'refused';
        const isLeft = () => until(async () => !(await page.getByRole('textbox').count()), `${name} is left`);
        let answer = () => {};
        faults.hold = {
          [path]: new Promise<void>((resolve) => {
            answer = resolve;
          }),
        };
        faults.refuse = isRefused ? { [path]: { status: 406, message: `No ${name}` } } : {};
        await send(page, begin);
        await fill(page);
        // Simulates a missing connection.
        if (fate === 'not sent')
          await page.route(
            ({ pathname }) => pathname.endsWith(path),
            () => undefined,
          );
        await button(page, /^(Add|Save|Send)$/).click();
        // The form stores its entries before it sends them. A user can't go back faster than this.
        await rest(page, 100);
        await page.goBack();
        await isLeft();
        if (isRefused) {
          answer();
          await page.getByText(`No ${name}`).waitFor();
        }
        await untilStored(page);
        page = await kill(page, context);
        answer();
        faults.hold = {};
        await page.goto(sandbox.url);
        await untilHome(page);
        await send(page, begin);
        await page.getByRole('textbox').first().waitFor();
        assert.equal(await holds(page), fate !== 'sent', `${name}, ${fate}`);
        await page.goBack();
        if (fate !== 'sent') await goOn(page);
        // Wait until this form has closed. Otherwise the next step would find this one.
        await isLeft();
      }
    }
  }));
