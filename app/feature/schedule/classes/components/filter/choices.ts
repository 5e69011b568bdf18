import type { Action } from '@/core/store/action';
import { timesOfDay } from '@/feature/schedule/classes/filter/timesOfDay';
import type { Generation } from '@/feature/schedule/classes/generations';
import type { ClassFilterState } from '@/feature/schedule/classes/types';

type Option = { id: string; name: string; isFavorite?: boolean };

/** A filter with options that depend on the club's offer. */
export type Choice = {
  /** The maximum number of selected options. */
  limit: number;
  getOptions: (filter: ClassFilterState) => Option[];
  /** Returns the ids of the selected options. */
  getChosen: (filter: ClassFilterState) => string[];
  apply: (ids: string[], filter: ClassFilterState, actions: Generation['filterActions']) => Action | undefined;
};

const location: Choice = {
  limit: 5,
  getOptions: ({ locations }) =>
    locations.map(({ locationID, locationName, isFavorite }) => ({
      id: String(locationID),
      name: locationName,
      isFavorite,
    })),
  getChosen: ({ locationIDs }) => locationIDs.map(({ locationID }) => String(locationID)),
  apply: (ids, { locations }, { applyLocationFilter }) =>
    applyLocationFilter(locations.filter(({ locationID }) => ids.includes(String(locationID)))),
};

const instructor: Choice = {
  limit: 1,
  getOptions: ({ externalTrainers }) =>
    externalTrainers.map(({ externalTrainerID, instructorName }) => ({
      id: String(externalTrainerID),
      name: instructorName,
    })),
  getChosen: ({ externalTrainerID }) => (externalTrainerID ? [String(externalTrainerID.externalTrainerID)] : []),
  apply: ([id], { externalTrainers }, { applyInstructorFilter }) => {
    const chosen = externalTrainers.find(({ externalTrainerID }) => String(externalTrainerID) === id);
    return chosen && applyInstructorFilter(chosen);
  },
};

const classType: Choice = {
  limit: Number.POSITIVE_INFINITY,
  getOptions: ({ classTypes }) => classTypes.map(({ eventTypeId, name }) => ({ id: String(eventTypeId), name })),
  getChosen: ({ classTypesIDs }) => classTypesIDs.map(({ eventTypeId }) => String(eventTypeId)),
  apply: (ids, { classTypes }, { applyClassTypeFilter }) =>
    applyClassTypeFilter(classTypes.filter(({ eventTypeId }) => ids.includes(String(eventTypeId)))),
};

const timeOfDay: Choice = {
  limit: 1,
  getOptions: ({ timeOfDays }) => timeOfDays.map((id) => ({ id, name: timesOfDay[id]?.title ?? id })),
  getChosen: (filter) => (filter.timeOfDay ? [filter.timeOfDay] : []),
  apply: ([id], { timeOfDays }, { applyTimeOfDayTypeFilter }) => {
    const chosen = timeOfDays.find((time) => time === id);
    return chosen && applyTimeOfDayTypeFilter(chosen);
  },
};

export const choices = { location, instructor, classType, timeOfDay };

/**
 * Returns the selection after a press on an option. If only one option can be selected, a press replaces it. Otherwise a press
 * on a selected option removes it.
 */
export const toggle = (chosen: string[], id: string, { limit }: Pick<Choice, 'limit'>) => {
  if (limit === 1) return [id];
  if (chosen.includes(id)) return chosen.filter((one) => one !== id);
  return chosen.length < limit ? [...chosen, id] : chosen;
};
