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
/** Only the fields that the user has edited. All other fields show the values of the activity, which may still be loading. */
type Held = { inputData: { [Field in InputField]?: string }; timed?: Timed };
const nothing: Held = { inputData: {} };

const FIELDS: InputField[] = [...TIME_FIELDS, 'distance', 'speed', 'level', 'calories'];

/** The stored values of the activity. The form shows them in all fields that the user hasn't edited. */
type Known = { exerciseID: number; time?: number } & Pick<InputData, StatField>;

/**
 * Returns the state of the form for an activity's results. It is stored until the form closes, so that it survives a kill of
 * the app.
 */
export const useCardioForm = (
  { id, time, startTime, endTime }: ScreenParams['CardioInputsData'],
  { exerciseID, time: knownTime, ...stats }: Known,
) => {
  const [{ inputData, ...held }, hold, entries] = useWorkflow('cardioInputs', id, nothing);
  const [isSaving, press] = useSaving(entries);
  /** The times of the stopwatch. The form stores them, because the stopwatch's screen has already closed. */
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
    /**
     * Returns the text of a field, or `undefined` if the user hasn't edited the field. Unedited fields aren't sent, because
     * another user may have changed them.
     */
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
