import type { Consultation } from '@/common/user/types';
import { strings } from '@/core/strings/strings';

const { questions: texts } = strings.consultation;

/** The questions of the consultation form. The stored answers can contain other fields, which the form doesn't change. */
export const questions = [
  { name: 'goal', title: texts.goal },
  { name: 'experience', title: texts.experience },
  { name: 'injuries', title: texts.injuries },
  { name: 'medication', title: texts.medication },
  { name: 'availability', title: texts.availability },
  { name: 'daysPerWeek', title: texts.daysPerWeek, isNumber: true },
] as const;
type Question = (typeof questions)[number];

export const answerTo = (consultation: Consultation, { name }: Question) => {
  const answer = consultation[name];
  return typeof answer === 'string' || typeof answer === 'number' ? String(answer) : '';
};

/** Converts a typed text to an answer. If the question asks for a number, the server stores the answer as a number. */
export const toAnswer = (question: Question, text: string): Consultation => {
  const isNumber = 'isNumber' in question && /^\d+$/.test(text);
  return { [question.name]: isNumber ? Number(text) : text };
};
