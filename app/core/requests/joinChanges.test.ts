import { lastValueFrom, of, throwError } from 'rxjs';
import { joinChanges } from '@/core/requests/joinChanges';
import { markUnanswered, ToldElsewhere } from '@/core/server/failures';

const done = of({});
const fails = (failure: Error) => throwError(() => failure);
const refusal = new Error('No');
const unsure = markUnanswered(new Error('No answer'));
const told = new ToldElsewhere();

test.each([
  ['are done where the others are told elsewhere', [done, fails(told)], undefined],
  ['are told elsewhere where all are', [fails(told), fails(told)], told],
  ['fail with what nobody knows before a refusal', [fails(refusal), fails(unsure), done], unsure],
  ['fail with a refusal', [done, fails(told), fails(refusal)], refusal],
])('several changes %s', async (_, changes, failure) => {
  const joined = lastValueFrom(joinChanges(changes)).catch((reason) => reason);
  expect(await joined).toBe(failure);
});
