import { lastValueFrom, of, throwError } from 'rxjs';
import { joinChanges } from '@/core/requests/joinChanges';
import { markMaybeApplied, Superseded } from '@/core/server/failures';

const done = of({});
const fails = (failure: Error) => throwError(() => failure);
const refusal = new Error('No');
const unsure = markMaybeApplied(new Error('No answer'));
const superseded = new Superseded();

test.each([
  ['succeeds if newer changes have replaced the others', [done, fails(superseded)], undefined],
  ['reports nothing if newer changes have replaced all', [fails(superseded), fails(superseded)], superseded],
  ['reports a missing response rather than a rejection', [fails(refusal), fails(unsure), done], unsure],
  ['reports a rejection', [done, fails(superseded), fails(refusal)], refusal],
])('waiting for several changes %s', async (_, changes, failure) => {
  const joined = lastValueFrom(joinChanges(changes)).catch((reason) => reason);
  expect(await joined).toBe(failure);
});
