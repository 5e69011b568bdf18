/*
 * Reads, generates, changes and deletes the meal plans of clients, which are stored by user ID in
 * `business.mealPlans`. Handlers first look up the user with `findManaged`, directly or through
 * `findPlan`, and those that change a plan end with `notifyOfPlan`. Generating a plan or setting
 * its goal also runs `followPlan`, so that the client's nutrition goal matches the plan.
 */
import { getTagsByDietaryPreference } from '@/common/nutrition/dietaryPreferences';
import { CALORIES_PER_GRAM } from '@/common/nutrition/foods';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { macroSplitPercentages } from '@/common/nutrition/mealPlanOptions';
import { mealPlanPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import {
  type MealPlanAnswer,
  type MealPlanGoalRequest,
  type MealPlanRequest,
  type MealPlanSlot,
  MealPlanTypes,
} from '@/feature/nutrition/mealPlanner/types/plan';
import { goalTypes } from '@/feature/progress/goals/types';
import { type Api, type Call, Refusal } from '../api';
import { sumUp, toPlanned } from '../mealPlanner';
import { drawPdf } from '../seed/attachments';
import { fileAddress } from '../seed/files';
import { addGoal } from '../seed/goals';
import { generatePlan, planNotice } from '../seed/mealPlans';
import { findTemplate } from './mealTemplates';
import { findManaged } from './user';

/**
 * Notifies the client and their trainer of a changed meal plan, so that open screens update. If the trainer made the change,
 * the client also gets a push.
 */
const notifyOfPlan = (
  { business, account, headers, send, push }: Call,
  userID: number,
  sendsPush = account.id !== userID,
) => {
  const { trainerID } = business.profiles[userID];
  // A client without a trainer is the only one to get the event.
  const concerned = trainerID ? [userID, trainerID] : [userID];
  send(concerned, { type: 'mealPlan.changed' }, headers.authorization);
  const groceries = business.groceryLists[userID];
  if (groceries) groceries.isMealUpdated = true;
  if (sendsPush) push([userID], planNotice, headers.authorization);
};

/** Makes the plan's calories and macros the client's nutrition goal. */
const followPlan = ({ business }: Call, goal: MealPlanGoalRequest) => {
  const { userId, caloriesTarget, macroSplit, trackingType } = goal;
  const goals = business.goals[userId] ?? [];
  // The open nutrition goal is replaced, while achieved ones stay in the list. If there is no open
  // goal, `last` is undefined and the filter below removes nothing.
  const last = goals.find(({ type, achieved }) => type === goalTypes.nutrition && !achieved);
  business.goals[userId] = goals.filter((goal) => goal !== last);
  const { protein, carbs, fat } = macroSplitPercentages[macroSplit];
  // Converts a share of the calories to grams: 30 percent of 2000 calories at 4 calories per gram
  // is 600 / 4 = 150 g.
  const grams = (percent: number, perGram: number) => formatNumber((caloriesTarget * percent) / 100 / perGram, 2);
  // The order of the spreads matters. The defaults give way to the values of the previous goal, a
  // requested `trackingType` overrides both, and the calories and macros of the plan come last so
  // that old ones can't survive.
  addGoal(business, userId, {
    nutritionDeviation: 10,
    trackingType: 'trackWithQM',
    ...last,
    ...(trackingType && { trackingType }),
    type: goalTypes.nutrition,
    caloricGoal: caloriesTarget,
    proteinPercent: protein,
    carbsPercent: carbs,
    fatPercent: fat,
    proteinGrams: grams(protein, CALORIES_PER_GRAM.protein),
    carbsGrams: grams(carbs, CALORIES_PER_GRAM.carbs),
    fatGrams: grams(fat, CALORIES_PER_GRAM.fat),
  });
};

/**
 * Looks up the user before the plan, so a refusal for the user comes before the 404 for a missing
 * plan.
 */
const findPlan = (call: Call, userID: number) => {
  const plan = call.business.mealPlans[findManaged(call, userID).id];
  if (!plan) throw new Refusal(404, 'There is no meal plan', 404);
  return plan;
};

type Swap = {
  userId: number;
  mealPlanId: number;
  day: number;
  mealType: MealPlanSlot;
  mealTemplateId: number;
  multiplier: number;
  sendNotification: boolean;
};

export const mealPlansApi: Api = {
  // A user without a plan gets an empty object here, not the 404 of `findPlan`.
  [paths.get]: (call: Call<{ userid: number }>): Partial<MealPlanAnswer> =>
    call.business.mealPlans[findManaged(call, call.body.userid).id] ?? {},

  [paths.generate]: (call: Call<MealPlanRequest>) => {
    const { userId } = call.body;
    // Called for its check alone, and before `generatePlan` changes anything.
    findManaged(call, userId);
    generatePlan(call.business, call.body);
    followPlan(call, call.body);
    notifyOfPlan(call, userId);
  },
  [paths.setGoal]: (call: Call<MealPlanGoalRequest>) => {
    // Takes the old ID, type and days off the plan. What remains are the settings from which it
    // was generated, and they are used again below.
    const { mealPlanType, mealPlanDays, id, ...settings } = findPlan(call, call.body.userId);
    if (mealPlanType !== MealPlanTypes.planner) throw new Refusal(406, 'This plan follows no goal', 406);
    const { trackingType, ...goal } = call.body;
    const tags = getTagsByDietaryPreference([settings.dietaryPreference ?? 'noPreferences']);
    // The new goal overrides the old settings. `trackingType` is left out because it belongs to
    // the nutrition goal, which `followPlan` sets from the complete request.
    generatePlan(call.business, { ...(settings as MealPlanRequest), ...goal, tags });
    followPlan(call, call.body);
    notifyOfPlan(call, call.body.userId);
  },

  [paths.swapMeal]: (call: Call<Swap>) => {
    const { userId, mealPlanId, day, mealType, mealTemplateId, multiplier, sendNotification } = call.body;
    const plan = findPlan(call, userId);
    const planned = plan.mealPlanDays?.find((one) => one.day === day);
    // The request can come from a screen that shows an older plan, so the plan ID, the day and the
    // meal slot must all still exist.
    if (plan.id !== mealPlanId || !planned?.[mealType]) throw new Refusal(404, 'This meal is no longer planned', 404);
    planned[mealType] = toPlanned(findTemplate(call, mealTemplateId), multiplier);
    // The day keeps its own calorie summary, which would still count the old meal without this
    // step.
    planned.caloriesSummary = sumUp(planned);
    // The sender can turn the push off, but can't turn it on for a change to their own plan.
    notifyOfPlan(call, userId, sendNotification && call.account.id !== userId);
  },

  [paths.getPDFUrl]: (call: Call<{ userID: number }>) => {
    const { userID } = call.body;
    const plan = findPlan(call, userID);
    if (plan.mealPlanType !== MealPlanTypes.en) throw new Refusal(404, 'There is no such PDF', 404);
    const lines = [plan.mealPlanName ?? 'Meal plan', 'Day 1: porridge, lentil soup, salmon with vegetables'];
    const { files } = call.business;
    // The PDF is created only on request.
    const data = { attachTo: userID, attachType: 'mealPlanPrint' };
    // The file is added first because its number is the new length of the list: as the fifth file
    // it gets number 5 and is stored at index 4.
    files.push({ type: 'application/pdf', content: drawPdf(lines), modified: Date.now(), data });
    return { mealPlanPDFUrl: fileAddress(files.length) };
  },
  [paths.set]: (call: Call<{ userID: number; mealPlan: Partial<MealPlanAnswer> }>) => {
    const { userID, mealPlan } = call.body;
    // Merges the fields into the existing plan, so fields that the request leaves out keep their
    // values.
    Object.assign(findPlan(call, userID), mealPlan);
    notifyOfPlan(call, userID);
  },
  [paths.delete]: (call: Call<{ userID: number }>) => {
    const { userID } = call.body;
    findManaged(call, userID);
    call.business.mealPlans[userID] = undefined;
    // Open screens still update, but the client gets no push about a deleted plan.
    notifyOfPlan(call, userID, false);
  },
};
