/*
 * Serves check-in forms: the questions with a client's answers, the submission of new answers, and
 * an HTML page with its script. The questions are the same for each form, while submitted answers
 * live in the `detail` of the calendar item. A completed form without stored answers gets
 * generated ones, derived from its id. Submitting marks the item as tracked, and from then on
 * `getDailyItem` returns the answers.
 */
import { readFileSync } from 'node:fs';
import { customFormPaths as paths } from '@/feature/people/customForm/paths';
import type { CustomFormAnswer, DailyCustomForm } from '@/feature/people/customForm/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { scriptOfFrame } from '@/platform/webView/pageEntries';
import { type Api, type Call, Download, Refusal } from '../api';
import { typeface } from '../page';
import type { PlannedItem } from '../seed/calendar';
import { lot } from '../seed/form';
import { findItem } from './calendar';

/**
 * The order matters: `answersOf` gives one answer per question in this order and reads the options
 * of the sleep question as `questions[1]`.
 */
const questions = [
  { type: 'rate', title: 'How did you feel this week?', ends: ['Worn out', 'Full of energy'] },
  {
    type: 'single',
    title: 'How well did you sleep?',
    options: ['Like a log', 'Most nights were fine', 'I was up a lot'],
  },
  {
    type: 'multi',
    title: 'What got in the way of your training?',
    options: ['Work', 'Family', 'Travel', 'Aches and pains', 'Nothing at all'],
  },
  { type: 'text', title: 'What are you proud of?' },
];

const proud = ['I went for a run though it rained.', 'My first pull-up!', 'I cooked on five evenings.'];

/** Generates a client's answers for a form in the past. */
const answersOf = ({ id }: PlannedItem): CustomFormAnswer[] => [
  { type: 'rate', value: String(3 + Math.floor(lot(id, 1) * 3)) },
  { type: 'single', value: questions[1].options?.[Math.floor(lot(id, 2) * 3)] },
  { type: 'multi', picks: [Math.floor(lot(id, 3) * 4)] },
  { type: 'text', value: proud[Math.floor(lot(id, 4) * proud.length)] },
];

type Named = { userID: number; dailyCustomFormID: number };
type Answered = { answers?: CustomFormAnswer[] };
const find = (call: Call<Named>) =>
  findItem(call, call.body.userID, [CalendarItemType.CustomForm], call.body.dailyCustomFormID);

export const customFormApi: Api = {
  [paths.getDailyItem]: (call: Call<Named>): DailyCustomForm => {
    const item = find(call);
    const { id, title, date, status } = item;
    const { answers = answersOf(item) } = (item.detail ?? {}) as Answered;
    return { id, name: title, formDate: date, status, questions, answers: status === 'tracked' ? answers : null };
  },
  [paths.submit]: (call: Call<Named & Required<Answered>>) => {
    const { account, body } = call;
    if (account.id !== body.userID) throw new Refusal(403, 'Only the client can answer', 403);
    // `type` is taken out first, because its text would count as an answer. An empty string or
    // list doesn't count; `picks: [0]` does, as its length is 1.
    if (!body.answers.some(({ type, ...answer }) => Object.values(answer).some((value) => value?.length))) {
      throw new Refusal(406, 'Please answer at least one question', 406);
    }
    // Replaces the whole `detail`, so a second submission overwrites the first.
    Object.assign(find(call), { status: 'tracked', detail: { answers: body.answers } });
  },
  'app/forms/check-in': {
    open: true,
    // The script is inserted through a function, because `replace` would interpret patterns such
    // as `$&` in a plain string. The page is read anew for each request, with a path relative to
    // the working directory.
    handle: () =>
      new Download(
        'text/html; charset=utf-8',
        readFileSync('sandbox/pages/checkIn.html', 'utf8')
          .replace('/* typeface */', typeface('Outfit'))
          .replace('<body>', () => `<body><script>${scriptOfFrame}</script>`),
      ),
  },
};
