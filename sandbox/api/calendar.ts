import { StaffRole } from '@/common/user/types';
import { customFormPaths } from '@/feature/people/customForm/paths';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import type { CalendarAnswer } from '@/feature/schedule/calendar/service';
import {
  type CalendarDay,
  type CalendarItemStatus,
  CalendarItemType,
  WORKOUT_KINDS,
} from '@/feature/schedule/calendar/types';
import { reminderPaths } from '@/feature/schedule/reminders/paths';
import { type Api, type Call, Refusal } from '../api';
import { notifyOfCalendarChange } from '../notices';
import { type PlannedItem, planOf } from '../seed/calendar';
import { dayOf, entryOf } from '../seed/nutrition';
import { read, unitsOf } from '../units';
import { appointmentsOf } from './appointments';
import { findManaged } from './user';

const { Cardio, CustomForm, ReminderPhoto } = CalendarItemType;

type Kinds = readonly string[];
export const findItem = (call: Call, userID: number, kinds: Kinds, id: number) => {
  findManaged(call, userID);
  const item = planOf(call.business, userID).find((one) => one.id === id && kinds.includes(one.type));
  if (!item) throw new Refusal(404, 'This entry has been deleted', 404);
  return item;
};

export const onDay = (call: Call, userID: number, kinds: Kinds, date: string) =>
  planOf(call.business, userID).filter((one) => one.date === date && kinds.includes(one.type));

/** Rejects a client's request to delete training that a trainer has planned, unless the business allows it. */
const refuseDeletion = ({ business, account }: Call, { type, createdBy }: PlannedItem) => {
  const isTraining = [...WORKOUT_KINDS, Cardio].includes(type as typeof Cardio);
  const isStaff = business.profiles[account.id].type === 'trainer';
  if (!isTraining || isStaff || createdBy?.id === account.id) return;
  if (!business.groups[account.groupID].permission?.allowClientDeleteScheduled) {
    throw new Refusal(403, 'Scheduled by your trainer', 403);
  }
};

export const remove = (call: Call, userID: number, items: PlannedItem[]) => {
  findManaged(call, userID);
  for (const item of items) refuseDeletion(call, item);
  call.business.plans[userID] = planOf(call.business, userID).filter((one) => !items.includes(one));
  notifyOfCalendarChange(call, userID);
};

type NewItem = Pick<PlannedItem, 'type' | 'date' | 'title'> & { detail?: object; status?: CalendarItemStatus };
export const add = (call: Call, userID: number, item: NewItem) => {
  findManaged(call, userID);
  const { business, account } = call;
  const plan = planOf(business, userID);
  business.nextItemID += 1;
  const id = business.nextItemID;
  const sort = 1 + Math.max(0, ...plan.filter(({ date }) => date === item.date).map((one) => one.sort ?? 0));
  const base = {
    id,
    sort,
    status: 'scheduled',
    fromProgram: false,
    createdBy: { id: account.id },
    numberOfComments: 0,
  };
  plan.push({ ...base, ...item } as PlannedItem);
  notifyOfCalendarChange(call, userID);
  return id;
};

/** Finds the user of an item. Some requests contain only the item's id. */
export const ownerOf = ({ business }: Call, kinds: Kinds, id: number) => {
  const isIt = (one: PlannedItem) => one.id === id && kinds.includes(one.type);
  const owner = Object.keys(business.plans).find((userID) => business.plans[Number(userID)].some(isIt));
  if (!owner) throw new Refusal(404, 'This entry has been deleted', 404);
  return Number(owner);
};

/**
 * Converts an item to a response. Nutrition is calculated from the meals. Distances are stored in kilometres and returned in
 * the current user's unit.
 */
const toAnswer = (call: Call, userID: number, item: PlannedItem): PlannedItem => {
  if (item.type === CalendarItemType.Nutrition) {
    return { ...item, detail: entryOf(dayOf(call.business, userID, item)) } as PlannedItem;
  }
  if (item.type !== Cardio || !item.detail.distance) return item;
  const distance = read(item.detail.distance, unitsOf(call).unitDistance);
  return { ...item, detail: { ...item.detail, distance } };
};

const getCalendar = (call: Call<{ userid: number; startDate: string; endDate: string }>): CalendarAnswer => {
  const { userid, startDate, endDate } = call.body;
  findManaged(call, userid);
  const days = new Map<string, CalendarDay>();
  for (const planned of [...planOf(call.business, userid), ...appointmentsOf(call, userid)]) {
    if (planned.date < startDate || planned.date > endDate) continue;
    const { date, ...item } = toAnswer(call, userid, planned);
    const day = days.get(date);
    if (day) day.items.push(item);
    else days.set(date, { date, items: [item] });
  }
  return { calendar: [...days.values()].sort((one, other) => (one.date < other.date ? -1 : 1)) };
};

export const calendarApi: Api = {
  [calendarPaths.getList]: getCalendar,

  [reminderPaths.add]: (call: Call<{ userid: number; date: string }>) => {
    const { userid, date } = call.body;
    return { code: 0, id: add(call, userid, { type: ReminderPhoto, title: 'Progress photos', date }) };
  },
  [reminderPaths.set]: (call: Call<{ userid: number; id: number; date: string }>) => {
    const { userid, id, date } = call.body;
    findItem(call, userid, [ReminderPhoto], id).date = date;
    notifyOfCalendarChange(call, userid);
  },
  [reminderPaths.delete]: (call: Call<{ userid: number; id: number }>) =>
    remove(call, call.body.userid, [findItem(call, call.body.userid, [ReminderPhoto], call.body.id)]),
  [reminderPaths.getByDate]: (call: Call<{ userid: number; date: string }>) => {
    findManaged(call, call.body.userid);
    return { reminders: onDay(call, call.body.userid, [ReminderPhoto], call.body.date) };
  },

  [customFormPaths.setDailyItem]: (call: Call<{ userID: number; dailyCustomFormId: number; formDate: string }>) => {
    const { userID, dailyCustomFormId, formDate } = call.body;
    findItem(call, userID, [CustomForm], dailyCustomFormId).date = formDate;
    notifyOfCalendarChange(call, userID);
  },
  [customFormPaths.deleteDailyItem]: (call: Call<{ userID: number; dailyCustomFormID: number }>) => {
    const { userID, dailyCustomFormID } = call.body;
    if (call.business.profiles[call.account.id].role === StaffRole.GroupInstructor) {
      throw new Refusal(403, 'No privilege to delete forms', 403);
    }
    remove(call, userID, [findItem(call, userID, [CustomForm], dailyCustomFormID)]);
  },
};
