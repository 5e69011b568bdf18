import type { CustomFormAnswer } from '@/feature/people/customForm/types';

/* Reads the messages that the check-in page posts. The functions return `undefined` for invalid values. */

type Sent = Record<string, unknown>;
const isRecord = (value: unknown): value is Sent => typeof value === 'object' && value !== null;
const isTextOrMissing = (value: unknown) => value === undefined || typeof value === 'string';
const isNumber = (value: unknown) => typeof value === 'number';

const readAnswer = (answer: unknown): CustomFormAnswer | undefined => {
  if (!isRecord(answer)) return undefined;
  const { type, value, picks, other } = answer;
  const hasValue = value === null || isTextOrMissing(value);
  if ((type === 'text' || type === 'rate') && hasValue) return { type, value } as CustomFormAnswer;
  if (!isTextOrMissing(other)) return undefined;
  if (type === 'single' && hasValue) return { type, value, other } as CustomFormAnswer;
  const hasPicks = picks === undefined || (Array.isArray(picks) && picks.every(isNumber));
  return type === 'multi' && hasPicks ? ({ type, picks, other } as CustomFormAnswer) : undefined;
};

/**
 * Converts the page's answers. Returns `undefined` if any answer is invalid, because the server must get all answers
 * or none.
 */
const readAnswers = (answers: unknown) => {
  if (!Array.isArray(answers)) return undefined;
  const read = answers.map(readAnswer);
  return read.includes(undefined) ? undefined : (read as CustomFormAnswer[]);
};

type PageMessage =
  | { type: 'iframeHeight'; height: number }
  /** `answers` is missing if the answers are invalid. */
  | { type: 'formSubmitted'; answers?: CustomFormAnswer[] };

export const readPageMessage = (text: string): PageMessage | undefined => {
  try {
    const { type, height, answers } = JSON.parse(text) ?? {};
    if (type === 'formSubmitted') return { type, answers: readAnswers(answers) };
    if (type === 'iframeHeight' && Number.isFinite(height) && height > 0) return { type, height };
  } catch {
    // Ignore messages that aren't JSON. The page sends such messages, too.
  }
  return undefined;
};
