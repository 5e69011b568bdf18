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

/** The default time in seconds. */
export const DEFAULT_TIME = 30;

/** What a target consists of: only a text, or a time with an optional text. */
export type TargetKind = 'text' | 'time';

type Settings = {
  placeholder: string;
  /** True if the target can be a time. */
  showTimeTarget: boolean;
  /** The initial kind for an exercise without a target. */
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

/**
 * The state of the editor. `kind` is the kind of target that the editor shows, even if there is no target yet. `type`
 * is the type with which the target is stored.
 */
type EditedTarget = { kind: TargetKind; type: TargetType; text: string; time: number };

export const readTarget = ({ recordType, target = '', targetDetail }: ExerciseDef): EditedTarget => {
  // Old targets have only a text.
  const text = targetDetail ? (targetDetail.text ?? '') : target;
  const time = targetDetail?.time ?? DEFAULT_TIME;
  if (targetDetail?.time) return { kind: 'time', type: TIME_TYPE, text, time };
  if (text) return { kind: 'text', type: TEXT_TYPE, text, time };
  return { kind: targetSettings[recordType].defaultTarget, type: NONE_TYPE, text, time };
};

/** Sets the text of a target. An empty text removes the target and resets the editor to the default kind. */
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

/**
 * Returns the target of an activity in an interval workout. If the target is a time, also stores it as a text, because
 * the rows show only the text.
 */
export const buildIntervalTarget = (detail: TargetDetail, userAge?: number) => {
  const target = getIntervalTargetTitle(detail, userAge);
  return { target, targetDetail: detail.time ? { ...detail, text: target } : detail };
};
