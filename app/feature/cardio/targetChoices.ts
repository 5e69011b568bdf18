import { strings } from '@/core/strings/strings';
import { CardioTargetType, CardioTypes } from '@/feature/cardio/types';

const { DISTANCE_TYPE, TEXT_TYPE, TIME_TYPE } = CardioTargetType;
const { distance, time, typeMyOwn } = strings.cardio;

/** Is the activity measured by its time alone? */
export const isTimeCardio = (exerciseID: number) =>
  exerciseID === CardioTypes.stair || exerciseID === CardioTypes.general;

/** The targets that can be set for an activity. For those with a distance only trainers find words of their own. */
export const getTargetChoices = (exerciseID: number, isTrainer = false) => {
  const isTimed = isTimeCardio(exerciseID);
  return [
    { title: distance, type: DISTANCE_TYPE, hide: isTimed },
    { title: time, type: TIME_TYPE, hide: false },
    { title: typeMyOwn, type: TEXT_TYPE, hide: !isTimed && !isTrainer },
  ].filter(({ hide }) => !hide);
};
