import { firstValueFrom, of, throwError } from 'rxjs';
import { SignOuts } from '@/feature/signIn/login/service/signOuts';
import { secrets } from '@/platform/secrets/secrets';

jest.mock('@/platform/secrets/secrets');
const kept = new Map<string, string>();
const vault = jest.mocked(secrets);

const noAnswer = new Error('Network Error');
const refusal = (status: number, data: unknown = {}) => Object.assign(new Error(), { response: { status, data } });

/** Starts the app with a fake server. Each sign-out fails with the next of `failures`, then succeeds. */
const start = (...failures: Error[]) => {
  const sent: number[] = [];
  const logout$ = ({ userID }: { userID: number }) => {
    sent.push(userID);
    const failure = failures.shift();
    return failure ? throwError(() => failure) : of({ data: {}, status: 200 });
  };
  const signOuts = new SignOuts({ logout$ }, async () => undefined);
  return { sent, add: signOuts.add.bind(signOuts), send: () => firstValueFrom(signOuts.send$()) };
};
const signOut = (userID: number) => ({ userID, refreshTokens: [`r${userID}`], pushToken: 'phone' });

beforeEach(() => {
  kept.clear();
  vault.get.mockImplementation(async (name) => kept.get(name) ?? null);
  vault.set.mockImplementation(async (name, text) => void kept.set(name, text));
  vault.remove.mockImplementation(async (name) => void kept.delete(name));
});

test("sign-outs that didn't reach the server are sent again after a restart, then deleted", async () => {
  const first = start(refusal(429), refusal(503), refusal(403, '<html>Sign in to this network</html>'));
  await first.add(signOut(11));
  for (let times = 1; times <= 3; times++) expect(await first.send()).toBe(false);

  const next = start(noAnswer);
  await next.add(signOut(5));
  expect(await next.send()).toBe(true);
  expect(next.sent).toEqual([5, 11]);
  expect([...kept.values()].join()).toContain('r5');
  expect([await next.send(), await next.send()]).toEqual([true, false]);
  expect(next.sent).toEqual([5, 11, 5]);
  expect(kept.size).toBe(0);
});

test("a rejected sign-out isn't sent again, and a locked storage doesn't prevent signing out", async () => {
  for (const operation of [vault.get, vault.set, vault.remove]) operation.mockRejectedValue(new Error('locked'));
  const { add, send, sent } = start(refusal(404));
  await add(signOut(11));
  // Simultaneous calls wait for the same response.
  expect(await Promise.all([send(), send()])).toEqual([true, true]);
  expect([await send(), sent]).toEqual([false, [11]]);
});
