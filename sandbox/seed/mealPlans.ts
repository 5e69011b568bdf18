/*
 * Gives four demo clients a meal plan of one of three kinds: generated days, a PDF, or an 'en'
 * plan. It also registers the handler that turns an uploaded PDF into a client's plan. Each path
 * ends in `setPlan`, which keeps one plan per client. Files, user settings and meal templates must
 * be seeded first.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import type { MealPlanAnswer, MealPlanRequest } from '@/feature/nutrition/mealPlanner/types/plan';
import { MEAL_PLAN_PDF } from '@/feature/people/attachments/types';
import { Refusal } from '../api';
import type { Business, Seed } from '../business';
import { planDays, sumUp, toPlanned } from '../mealPlanner';
import type { Notice } from '../pushes';
import { drawPdf } from './attachments';

declare module '../business' {
  interface Business {
    /** The meal plans by client id. */
    mealPlans: Record<number, MealPlanAnswer | undefined>;
    /**
     * Holds the last id given out, not the next one: `setPlan` increments before it reads, so a
     * start of 30 makes the first plan 31.
     */
    nextMealPlanID: number;
  }
}

/** The notification for a client whose meal plan was changed by another user. */
export const planNotice: Notice = {
  body: 'Your meal plan has been updated.',
  action: { action: PUSH_ACTIONS.TRAINING_UPDATE_MEAL_PLAN },
};

/** Replaces the client's meal plan. */
export const setPlan = (business: Business, userID: number, plan: Omit<MealPlanAnswer, 'id'>) => {
  business.mealPlans[userID] = { id: ++business.nextMealPlanID, ...plan };
};

export const generatePlan = (business: Business, { userId, tags, ...settings }: MealPlanRequest) => {
  // The days are planned with the id that `setPlan` is about to assign, so nothing may take an id
  // between the two calls. `tags` influence the planning but are not kept in the plan.
  const mealPlanDays = planDays(business, { ...settings, tags }, business.nextMealPlanID + 1);
  setPlan(business, userId, { mealPlanType: 'planner', ...settings, mealPlanDays });
};

/** Stores a PDF like an upload. */
const keepPdf = (business: Business, attachTo: number, lines: string[], daysAgo: number) => {
  const modified = dayjs().subtract(daysAgo, 'day').valueOf();
  const data = { attachTo, attachType: MEAL_PLAN_PDF };
  business.files.push({ type: 'application/pdf', content: drawPdf(lines), modified, data });
  // A file's id is its position in `files` counted from 1, so the length right after the push is
  // the id of this PDF.
  return { attachmentID: business.files.length, created: convertToUtc(modified) };
};

const summerMenu = [
  'Light days',
  'Breakfast: yogurt with berries, a slice of whole-grain bread',
  'Lunch: salad with chicken and beans',
  'Dinner: fish with vegetables and two potatoes',
  'In between: an apple, a handful of nuts',
];

const CLARA = people.fullClient.profile.id;
/** Mia's club has no meal planner, so her plan is a PDF. */
const MIA = people.clubClient.profile.id;
/** Two clients of the studio's trainer: one has an uploaded PDF, the other one gets a PDF from the server. */
const WITH_FILE = 101;
const WITH_EN = 102;

export const seedMealPlans: Seed = (business) => {
  business.mealPlans = {};
  business.nextMealPlanID = 30;
  generatePlan(business, {
    userId: CLARA,
    caloriesTarget: 2000,
    macroSplit: 'balanced',
    mealsPerDay: 4,
    dietaryPreference: 'noPreferences',
    sampleDays: 7,
    excludes: ['pork'],
    tags: [],
  });
  business.userSettings[CLARA].mealPlannerAcceptedTOS = true;
  // One of Clara's own meals, with ingredients that are only text.
  const own = business.mealTemplates.find(({ manualFoods, ownerID }) => manualFoods && ownerID === CLARA);
  const second = business.mealPlans[CLARA]?.mealPlanDays?.[1];
  if (own && second) {
    second.dinner = toPlanned(own, 1);
    // The summary is derived from the day's meals, so it has to be computed again after the dinner
    // is replaced.
    second.caloriesSummary = sumUp(second);
  }
  for (const userID of [WITH_FILE, MIA]) {
    setPlan(business, userID, {
      mealPlanType: 'file',
      mealPlanName: 'Light days',
      attachment: keepPdf(business, userID, summerMenu, 12),
    });
  }
  setPlan(business, WITH_EN, {
    mealPlanType: 'en',
    mealPlanName: 'Balanced week',
    enMealPlanID: 7,
    mealPlan: { version: '3' },
  });

  // The file already has its `id` when this runs. The check comes before `setPlan`, so a refused
  // client changes no plan. An empty plan name falls back to the file name because of `||`.
  business.uploads[MEAL_PLAN_PDF] = ({ id, data, account, push, send }) => {
    const userID = Number(data.attachTo);
    if (business.profiles[account.id].type === 'client') throw new Refusal(403, 'Only staff can do this', 403);
    setPlan(business, userID, {
      mealPlanType: 'file',
      mealPlanName: data.mealPlan?.name || data.filename,
      attachment: { attachmentID: id, created: convertToUtc(new Date()) },
    });
    send([userID], { type: 'mealPlan.changed' });
    push([userID], planNotice);
    return undefined;
  };
};
