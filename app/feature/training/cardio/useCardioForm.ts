import type { ScreenParams } from '@/common/navigation/types';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { convertTimeForRequest } from '@/common/workouts/cardioInputs';
import {
  type InputData,
  type InputField,
  isFieldValid,
  type StatField,
  splitTime,
  TIME_FIELDS,
  toText,
} from '@/feature/training/cardio/inputFields';

type Timed = Pick<ScreenParams['CardioInputsData'], 'time' | 'startTime' | 'endTime'>;
/** What was typed. The rest follows the activity, which may still be on its way. */
type Held = { inputData: { [Field in InputField]?: string }; timed?: Timed };
const nothing: Held = { inputData: {} };

const FIELDS: InputField[] = [...TIME_FIELDS, 'distance', 'speed', 'level', 'calories'];

/** What is known of the activity when the form opens. */
type Known = { exerciseID: number; time?: number } & Pick<InputData, StatField>;

/** What a user enters of an activity. It is kept until the form is closed, also when the app is killed. */
export const useCardioForm = (
  { id, time, startTime, endTime }: ScreenParams['CardioInputsData'],
  { exerciseID, time: knownTime, ...stats }: Known,
) => {
  const [{ inputData, ...held }, hold, entries] = useWorkflow('cardioInputs', id, nothing);
  const [isSaving, press] = useSaving(entries);
  /** By the stopwatch, which has closed by now. */
  const timed: Timed = time ? { time, startTime, endTime } : (held.timed ?? {});
  const initialTime = timed.time || knownTime || 0;
  const initial: InputData = { ...stats, ...splitTime(initialTime) };
  const texts = Object.fromEntries(
    FIELDS.map((field) => [field, inputData[field] ?? toText(initial[field])]),
  ) as Record<InputField, string>;
  const isTyped = (field: InputField) => inputData[field] !== undefined;
  const isChanged = FIELDS.some((field) => texts[field] !== toText(initial[field]));

  return {
    texts,
    /** Missing where nothing was typed: others may have written something down meanwhile. */
    typed: (field: InputField) => inputData[field],
    timed,
    initialTime,
    isTimeTyped: TIME_FIELDS.some(isTyped),
    time: convertTimeForRequest(texts.timeHours, texts.timeMinutes, texts.timeoutSeconds),
    isValid: FIELDS.every((field) => isFieldValid(field, texts[field], exerciseID)),
    isChanged,
    isDirty: Boolean(timed.time) || isChanged,
    change: (field: InputField, text: string) => hold({ inputData: { ...inputData, [field]: text } }),
    entries,
    isSaving,
    press: (send: () => void) =>
      press(() => {
        hold({ timed });
        send();
      }),
  };
};
