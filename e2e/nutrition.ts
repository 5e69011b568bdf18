import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { openNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf, type KeptDay } from '../sandbox/seed/nutrition';
import { isAndroid, type Journey, send, skipHints, untilHome } from './journey';
import { chooseRow } from './pointers';

/* Helpers for the tests of a client's nutrition. */

const { modalSelectTitle } = strings.mealTrackerStrings.servingPicker;

export const CLARA = people.fullClient.profile.id;

export const press = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().click();
export const shows = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor();
export const control = (page: Page, label: string | RegExp) => page.getByLabel(label, { exact: true }).last();
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

/** Selects a number of servings in the bottom sheet. On Android, each part of the number has its own list. */
export const chooseServings = async (page: Page, count: string) => {
  if (!isAndroid) return chooseRow(page, count, 'Save');
  await button(page, new RegExp(`^${modalSelectTitle.integer}`)).click();
  await chooseRow(page, count);
  await press(page, 'Save');
};

/** Returns the bodies of all requests to a path. */
export const sent = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === path.replace(/^\//, '')).map(({ body }) => body as any);

export const food = (name: string, foodId?: number): MealFoodEntry => ({
  ...{ foodId, name, unit: 'g', amount: 100 },
  ...{ calories: 100, proteins: 10, carbs: 10, fat: 2 },
});

/** Signs in and hides the hints, as for a returning user. */
export const enter = async ({ page, open }: Journey) => {
  await open('fullClient');
  await untilHome(page);
  await skipHints(page, CLARA);
};

/** Returns Clara's last day with meals up to this date, after removing its meals. It belongs to this app, not to a partner. */
export const emptyDay = ({ sandbox: { business } }: Journey, latest = getAPIFormattedDate()): KeptDay => {
  const item = planOf(business, CLARA).findLast(
    ({ type, date }) => type === CalendarItemType.Nutrition && date <= latest,
  );
  assert.ok(item);
  return Object.assign(dayOf(business, CLARA, item), { source: 'quillmoor' as const, meals: [] });
};
/** Returns the meals of a day, if there are any. */
export const findDay = ({ sandbox: { business } }: Journey, date: string): KeptDay | undefined => {
  const item = planOf(business, CLARA).find((one) => one.type === CalendarItemType.Nutrition && one.date === date);
  return item && dayOf(business, CLARA, item);
};
export const openDay = (page: Page, { date, id }: KeptDay) =>
  send(page, openNutrition({ date, id, userID: CLARA, openVertical: true }));

/** Opens the screen for adding meals to a day without meals. */
export const openMealTabs = async (it: Journey, latest?: string) => {
  const day = emptyDay(it, latest);
  await enter(it);
  await openDay(it.page, day);
  await send(it.page, openAddMealTabs([day.date]));
  return day;
};
