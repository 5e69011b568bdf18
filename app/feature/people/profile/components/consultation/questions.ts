import type { Consultation } from '@/common/user/types';
import { strings } from '@/core/strings/strings';

const { questions: texts } = strings.consultation;

/** What the business asks its new clients. Whatever else the form's answers hold stays as it is. */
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

/** A number is kept as such, also after it was typed. */
export const toAnswer = (question: Question, text: string): Consultation => {
  const isNumber = 'isNumber' in question && /^\d+$/.test(text);
  return { [question.name]: isNumber ? Number(text) : text };
};
