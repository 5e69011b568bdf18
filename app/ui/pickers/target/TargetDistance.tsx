import { useState } from 'react';
import type { UnitsRecord } from '@/common/units/types';
import { isMetricDistance } from '@/common/units/units';
import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { UPLOAD_LIMITS } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { isWeightValid } from '@/ui/inputs/inputValidators';
import { PickerTitle, TargetField } from '@/ui/pickers/target/TargetField';

const { GENERAL, ROWER } = UPLOAD_LIMITS.WORKOUT_MAX_TRACKING_DISTANCE;

const getUnitLabel = (unit: UnitsRecord['unitDistance'], exerciseID: number) => {
  if (isRowingOrSwimming(exerciseID)) return 'Meters';
  return isMetricDistance(unit) ? 'Kilometers' : 'Miles';
};

type Props = {
  distance?: number;
  unit: UnitsRecord['unitDistance'];
  exerciseID: number;
  update: (distance: number) => void;
};

/**
 * A field for the distance of a target. If the user types too large a number, the field is cleared, but the target keeps the
 * last valid distance.
 */
export const TargetDistance = ({ distance, unit, exerciseID, update }: Props) => {
  const [text, setText] = useState(distance ? String(distance) : '');
  const longest = isRowingOrSwimming(exerciseID) ? ROWER : GENERAL;
  const change = (typed: string) => {
    const next = typed.replace(',', '.');
    const isAccepted = isWeightValid(next) && !(Number(next) > longest);
    setText(isAccepted ? next : '');
    if (isAccepted) update(Number(next));
  };
  return (
    <>
      <PickerTitle>{strings.cardio.distance}</PickerTitle>
      <TargetField autoFocus label={getUnitLabel(unit, exerciseID)} onChangeText={change} value={text} width={180} />
    </>
  );
};
