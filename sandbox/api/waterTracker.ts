/*
 * Serves the water log of a client, which `business.water` keeps by user and date. Reading
 * requires `findManaged` to accept the user, while writing requires `checkOwn`. Totals are not
 * stored but summed from the entries for each answer. Both writing handlers return the whole day
 * as it is after the change.
 */
import { waterTrackerPaths as paths } from '@/feature/nutrition/waterTracker/paths';
import type {
  WaterAddRequest,
  WaterDayAnswer,
  WaterDayRequest,
  WaterDaysAnswer,
  WaterDaysRequest,
  WaterUpdateRequest,
} from '@/feature/nutrition/waterTracker/types';
import { type Api, type Call, Refusal } from '../api';
import { type KeptWaterDay, waterDayOf } from '../seed/waterTracker';
import { findManaged } from './user';

const sum = ({ entries }: KeptWaterDay) => entries.reduce((total, { amount }) => total + amount, 0);
/**
 * Days without entries are left out, so a day that `paths.updateDay` has emptied disappears from
 * the list. Dates are compared as text, here and in `paths.getList`, so their format must sort
 * like time does.
 */
const daysOf = ({ business }: Call, userID: number) =>
  Object.entries(business.water[userID] ?? {})
    .flatMap(([date, day]) => (day?.entries.length ? { date, day } : []))
    .sort((one, other) => one.date.localeCompare(other.date));
/**
 * Takes the last entry of the latest date, not the entry that was made last: adding one to
 * yesterday doesn't matter if today has one.
 */
const lastLoggedOf = (call: Call, userID: number) => daysOf(call, userID).at(-1)?.day.entries.at(-1)?.amount;

const toAnswer = (call: Call<WaterDayRequest>): WaterDayAnswer => {
  const { userId, date } = call.body;
  const day = call.business.water[userId]?.[date];
  const lastLoggedEntryAmount = lastLoggedOf(call, userId);
  // Reading a day that isn't stored doesn't create it, so the answer has no `waterDayId`.
  if (!day) return { date, total: 0, entries: [], lastLoggedEntryAmount };
  return { waterDayId: day.waterDayId, date, total: sum(day), entries: day.entries, lastLoggedEntryAmount };
};

/** Rejects changes to another user's water intake. Trainers can't change it either. */
const checkOwn = ({ account, business, body }: Call<WaterDayRequest>) => {
  if (account.id !== body.userId || business.profiles[account.id].type !== 'client') {
    throw new Refusal(403, 'Only the client can do this', 403);
  }
};
const checkAmount = (amount: unknown) => {
  // The negated comparison also catches NaN, which `amount <= 0` would let through. Zero is
  // refused too.
  if (typeof amount !== 'number' || !(amount > 0)) throw new Refusal(406, 'The amount is not a number', 406);
};

export const waterTrackerApi: Api = {
  [paths.getList]: (call: Call<WaterDaysRequest>): WaterDaysAnswer => {
    const { userId, startDate, endDate } = call.body;
    findManaged(call, userId);
    return {
      waterDays: daysOf(call, userId)
        .filter(({ date }) => date >= startDate && date <= endDate)
        .map(({ date, day }) => ({ waterDayId: day.waterDayId, date, total: sum(day) })),
      lastLoggedEntryAmount: lastLoggedOf(call, userId),
    };
  },
  [paths.get]: (call: Call<WaterDayRequest>) => {
    findManaged(call, call.body.userId);
    return toAnswer(call);
  },
  [paths.add]: (call: Call<WaterAddRequest>) => {
    checkOwn(call);
    const { userId, date, amount, entryTime } = call.body;
    checkAmount(amount);
    waterDayOf(call.business, userId, date).entries.push({
      waterEntryId: ++call.business.nextWaterID,
      entryTime,
      amount,
    });
    return toAnswer(call);
  },
  [paths.updateDay]: (call: Call<WaterUpdateRequest>) => {
    checkOwn(call);
    const { userId, date, entries } = call.body;
    // Checks all amounts before the day is touched, so one bad entry leaves the whole day
    // unchanged.
    for (const { amount } of entries) checkAmount(amount);
    const day = waterDayOf(call.business, userId, date);
    // The sent list replaces the stored one: an entry that isn't in it is deleted.
    day.entries = entries.map(({ waterEntryId, entryTime, amount }) => ({ waterEntryId, entryTime, amount }));
    return toAnswer(call);
  },
};
