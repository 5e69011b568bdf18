import { map } from 'rxjs';
import { NOT_FOUND_CODE } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Lookup, Result } from '@/core/server/types';
import { habitPaths as paths } from '@/feature/progress/habits/paths';
import {
  type Habit,
  type HabitCustomType,
  type HabitDailyItem,
  type HabitDays,
  type HabitRequest,
  type HabitStatus,
  type HabitStreakResult,
  PLAN_STATUS,
  type PlanStatus,
} from '@/feature/progress/habits/types';
import type { SeenItem } from '@/feature/schedule/calendar/types';

type Sent<Item> = Partial<Item>;

const toHabit = (sent: Sent<Habit>): Habit => ({
  durationType: 'week',
  duration: 1,
  fromProgram: false,
  isAddon: false,
  currentStreak: 0,
  longestStreak: 0,
  streakBroken: false,
  ...(sent as Pick<Habit, 'id' | 'userID' | 'type' | 'name' | 'startDate' | 'endDate'>),
  repeatDetail: { dayOfWeeks: sent.repeatDetail?.dayOfWeeks ?? [] },
  habitsDetail: sent.habitsDetail ?? {},
});

const toDailyItem = (sent: Sent<HabitDailyItem>): HabitDailyItem => ({
  status: 'scheduled',
  ...(sent as Pick<HabitDailyItem, 'id' | 'userID' | 'type' | 'name' | 'date'>),
  habit: sent.habit && toHabit(sent.habit),
});

/** Returns the record in a response. Throws if there is none, because even a successful response can contain a refusal. */
const checked = <Item extends { id: number }>(response: Result<Sent<Item>>) => {
  if (response.data.id === undefined) throw Object.assign(new Error('The answer holds no habit'), { response });
  return response.data;
};

const changeableOf = ({ startDate, durationType, duration, repeatDetail, habitsDetail }: Habit | HabitRequest) => ({
  startDate,
  durationType,
  duration,
  repeatDetail,
  habitsDetail,
});

type CustomTypeQuery = {
  /** `user` loads the names of a client's own habits, `shared` the habits that the business offers. */
  type: 'user' | 'shared';
  userID: number;
  tagID?: number;
  searchTerm?: string;
  sort?: string;
  includeDescription?: boolean;
};

export class HabitsService {
  constructor(readonly service: RequestService) {}

  add$({ id, seen, ...habit }: HabitRequest, look: Lookup<unknown>) {
    // The service recognises a retry by this key, so the key must be the same at each attempt. It leaves out the `customTypeID`
    // of a named habit: the server may have stored the new name at the first attempt, and only the retry then contains this id.
    const duplicateKey = { ...habit, customTypeID: habit.name ? undefined : habit.customTypeID };
    return this.service.add$({ url: paths.add, body: habit }, { duplicateKey, ...look });
  }

  get$(id: number) {
    return this.service
      .read$<Sent<Habit>>({ url: paths.get, body: { id } })
      .pipe(map((response) => toHabit(checked(response))));
  }

  /** Saves a habit's schedule and portions. Its type, name and client can't change. */
  set$(id: number, habit: HabitRequest) {
    return this.service.set$({
      url: paths.set,
      record: records.habit(id),
      read$: (own) => new HabitsService(own).get$(id).pipe(map(changeableOf)),
      edit: { seen: changeableOf(habit.seen ?? habit), edited: changeableOf(habit) },
      texts: [],
      body: (changed) => ({ id, ...changed }),
    });
  }

  delete$(id: number, wasKept: boolean) {
    return this.service.remove$<unknown, Habit>({
      url: paths.delete,
      record: records.habit(id),
      read$: (own) => new HabitsService(own).get$(id),
      seen: wasKept ? undefined : { longestStreak: 0 },
      body: { id },
    });
  }

  /** Loads the habits of a time frame. Without `count` it loads all. */
  getList$(userID: number, status: PlanStatus = PLAN_STATUS.CURRENT, start = 0, count: number | null = null) {
    return this.service
      .read$<{ habits?: Sent<Habit>[]; total?: number }>({
        url: paths.getList,
        body: { userID, status, start, count },
      })
      .pipe(
        map(({ data }) => {
          const habits = readList(listIn(data, 'habits'), toHabit, 'id', 'type', 'startDate', 'endDate');
          return { habits, total: data.total ?? habits.length };
        }),
      );
  }

  getCustomTypeList$({ includeDescription = false, ...query }: CustomTypeQuery) {
    return this.service
      .read$<{ customTypes?: HabitCustomType[] }>({
        url: paths.getCustomTypeList,
        body: { ...query, includeDescription },
      })
      .pipe(map(({ data }) => readList(listIn(data, 'customTypes'), 'customTypeID', 'name')));
  }

  getDailyItem$(userID: number, dailyItemID: number) {
    return this.service
      .read$<Sent<HabitDailyItem>>({ url: paths.getDailyItem, body: { userID, dailyItemID } })
      .pipe(map((response) => toDailyItem(checked(response))));
  }

  /**
   * Changes the status of a habit's day. The server may give the day another id. If that response gets lost, the retry doesn't
   * find the old id. This counts as success, but the returned `id` is `undefined`.
   */
  setDailyItem$(item: { userID: number; dailyItemID: number; status: HabitStatus }) {
    const { dailyItemID } = item;
    const change = {
      url: paths.setDailyItem,
      body: item,
      record: records.habitDay(dailyItemID),
      alreadyDoneCodes: [NOT_FOUND_CODE],
    };
    return this.service.set$<Sent<HabitStreakResult>>(change).pipe(
      map(
        ({ data, status }): HabitStreakResult => ({
          id: status === NOT_FOUND_CODE ? undefined : dailyItemID,
          currentStreak: 0,
          longestStreak: 0,
          streakBroken: false,
          previousLongestStreak: 0,
          ...data,
        }),
      ),
    );
  }

  /** Loads the days of a habit, also if it was scheduled several times. */
  getDailyItemList$({ name, ...days }: HabitDays) {
    const body = { ...days, name: days.customTypeID ? undefined : name };
    return this.service
      .read$<{ habitsDailyItems?: Sent<HabitDailyItem>[] }>({ url: paths.getDailyItemList, body })
      .pipe(map(({ data }) => readList(listIn(data, 'habitsDailyItems'), toDailyItem, 'id', 'date')));
  }

  deleteDailyItem$(dailyItemID: number, userID: number, seen: SeenItem) {
    return this.service.remove$<unknown, HabitDailyItem>({
      url: paths.deleteDailyItem,
      record: records.habitDay(dailyItemID),
      read$: (own) => new HabitsService(own).getDailyItem$(userID, dailyItemID),
      seen,
      body: { dailyItemID, userID },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    habitsService: HabitsService;
  }
}
