import { formatShortTime } from '@/common/dates/timeHelpers';
import { getIntervalTargetTitle } from '@/common/workouts/cardioTargets';
import {
  type ExerciseDef,
  RECORD_TYPES,
  type RecordType,
  type TargetDetail,
  type TargetType,
  TargetTypes,
} from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

const { NONE_TYPE, TEXT_TYPE, TIME_TYPE } = TargetTypes;
const { hints } = strings.workoutBuilder.target;

/** In seconds, until another time is chosen. */
export const DEFAULT_TIME = 30;

/** A target is put in words, or is a time with some words to it. */
export type TargetKind = 'text' | 'time';

type Settings = {
  placeholder: string;
  /** Whether a time can be the target at all. */
  showTimeTarget: boolean;
  /** For an exercise without a target. */
  defaultTarget: TargetKind;
};

const timed: Settings = { placeholder: hints.general, showTimeTarget: false, defaultTarget: 'text' };
const general: Settings = { placeholder: hints.general, showTimeTarget: true, defaultTarget: 'time' };

export const targetSettings: Record<RecordType, Settings> = {
  [RECORD_TYPES.GENERAL]: general,
  [RECORD_TYPES.ENDURANCE]: { placeholder: hints.endurance, showTimeTarget: true, defaultTarget: 'text' },
  [RECORD_TYPES.STRENGTH]: { placeholder: hints.strength, showTimeTarget: true, defaultTarget: 'text' },
  [RECORD_TYPES.CARDIO]: general,
  [RECORD_TYPES.TIMED_LONGER_BETTER]: timed,
  [RECORD_TYPES.TIMED_FASTER_BETTER]: timed,
  [RECORD_TYPES.TIMED_STRENGTH]: timed,
  [RECORD_TYPES.REST]: { ...timed, placeholder: '' },
};

/** What the editor holds. `type` is what the target is stored as, which the kind alone doesn't say. */
type EditedTarget = { kind: TargetKind; type: TargetType; text: string; time: number };

export const readTarget = ({ recordType, target = '', targetDetail }: ExerciseDef): EditedTarget => {
  // An older target is nothing but its text.
  const text = targetDetail ? (targetDetail.text ?? '') : target;
  const time = targetDetail?.time ?? DEFAULT_TIME;
  if (targetDetail?.time) return { kind: 'time', type: TIME_TYPE, text, time };
  if (text) return { kind: 'text', type: TEXT_TYPE, text, time };
  return { kind: targetSettings[recordType].defaultTarget, type: NONE_TYPE, text, time };
};

/** Without a text the target is as good as none, and the exercise begins anew with its own kind. */
export const typeTarget = (edited: EditedTarget, text: string, recordType: RecordType): EditedTarget => {
  if (!text) return { ...edited, text, kind: targetSettings[recordType].defaultTarget, type: NONE_TYPE };
  return { ...edited, text, type: edited.type === NONE_TYPE ? TEXT_TYPE : edited.type };
};

export const buildTarget = ({
  kind,
  type,
  text,
  time,
}: EditedTarget): { target: string; targetDetail: TargetDetail } =>
  kind === 'text'
    ? { target: text, targetDetail: { text, type } }
    : {
        target: [formatShortTime(time), text].filter(Boolean).join(', '),
        targetDetail: { time, text, type },
      };

/** The target of an activity in an interval workout. Its rows show nothing but the text, so a time needs one, too. */
export const buildIntervalTarget = (detail: TargetDetail, userAge?: number) => {
  const target = getIntervalTargetTitle(detail, userAge);
  return { target, targetDetail: detail.time ? { ...detail, text: target } : detail };
};
