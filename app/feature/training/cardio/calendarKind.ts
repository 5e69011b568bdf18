import type { UnitsRecord } from '@/common/units/types';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { getActivityIcon } from '@/common/workouts/cardioImages';
import { buildDistance, buildTime } from '@/common/workouts/cardioStatTexts';
import { getTargetDetailData } from '@/common/workouts/cardioTargets';
import { strings } from '@/core/strings/strings';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { getTrainingDeleteOptions } from '@/feature/schedule/calendar/rights';
import { formatResults, isPlanned, withIcon } from '@/feature/schedule/calendar/rows/subtitles';
import type { CalendarKind } from '@/feature/schedule/calendar/rows/types';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import type { CalendarItemDetails } from '@/feature/schedule/calendar/types';
import { changeStatus, deleteCardio, moveCardio, openCardio } from '@/feature/training/cardio/actions';

const { inZone, planned } = strings.calendar;
type Detail = CalendarItemDetails['cardio'];

const getGoal = ({ targetDetail: target, exerciseID }: Detail, { unitDistance }: UnitsRecord) => {
  if (!target) return planned.cardio;
  const title = getTargetDetailData({ stats: target, unitDistance, exerciseID }).title || planned.cardio;
  const goal = target.zone ? inZone(title, target.zone) : title;
  return target.text || goal.endsWith('.') ? goal : `${goal}.`;
};

const getResults = (detail: Detail, units: UnitsRecord) => {
  const stats = cardioStats(detail, units);
  const distance = buildDistance(stats, formatUnitsByExercise(units, stats.exerciseID));
  const time = buildTime(stats);
  return [...(distance ? [withIcon('distance', distance.value)] : []), ...(time ? [withIcon('time', time.value)] : [])];
};

export const cardioKind: CalendarKind<'cardio'> = {
  label: strings.thingsToDo.activity,
  status: calendarImages.cardio,
  getTarget: ({ detail }) => getActivityIcon(detail.exerciseID),
  getSubtitle: (item, units) =>
    isPlanned(item) ? [getGoal(item.detail, units)] : formatResults(item, getResults(item.detail, units)),
  open: ({ id, date }) => openCardio(id, date),
  complete: ({ id }) => changeStatus(id, { status: 'tracked' }),
  move: moveCardio,
  remove: (item, _from, state) => deleteCardio(item.id, seenOf(state, item)),
  getDeleteOptions: getTrainingDeleteOptions,
};
