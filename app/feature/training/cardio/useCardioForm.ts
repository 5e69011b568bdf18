import { useWorkflow } from '@/common/workflow/useWorkflow';
import { convertTimeForRequest } from '@/common/workouts/cardioInputs';
import {
  type InputData,
  type InputField,
  isFieldValid,
  TIME_FIELDS,
  toText,
} from '@/feature/training/cardio/inputFields';

/** What was typed. The rest follows the activity, which may still be on its way. */
type Held = { inputData: { [Field in InputField]?: string } };
const nothing: Held = { inputData: {} };

const FIELDS: InputField[] = [...TIME_FIELDS, 'distance', 'speed', 'level', 'calories'];

/** What a user enters of an activity. It is kept until the form is closed, also when the app is killed. */
export const useCardioForm = (id: string, exerciseID: number, initial: InputData) => {
  const [{ inputData }, hold] = useWorkflow('cardioInputs', id, nothing);
  const texts = Object.fromEntries(
    FIELDS.map((field) => [field, inputData[field] ?? toText(initial[field])]),
  ) as Record<InputField, string>;
  const isTyped = (field: InputField) => inputData[field] !== undefined;

  return {
    texts,
    /** Missing where nothing was typed: others may have written something down meanwhile. */
    typed: (field: InputField) => inputData[field],
    isTimeTyped: TIME_FIELDS.some(isTyped),
    time: convertTimeForRequest(texts.timeHours, texts.timeMinutes, texts.timeoutSeconds),
    isValid: FIELDS.every((field) => isFieldValid(field, texts[field], exerciseID)),
    isDirty: FIELDS.some((field) => texts[field] !== toText(initial[field])),
    change: (field: InputField, text: string) => hold({ inputData: { ...inputData, [field]: text } }),
  };
};
