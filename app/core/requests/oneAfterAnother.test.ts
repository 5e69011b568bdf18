import { NEVER, Subject } from 'rxjs';
import { oneAfterAnother } from '@/core/requests/oneAfterAnother';

test('a wish waits for the one before, a repeat is dropped, and for the next client it is none', () => {
  const asked = new Subject<{ type: string }>();
  const done = [new Subject(), new Subject()];
  const begun: string[] = [];
  let client = 1;
  const run = ({ type }: { type: string }) => {
    begun.push(`${type} for ${client}`);
    return done[begun.length - 1] ?? NEVER;
  };
  asked.pipe(oneAfterAnother(run, () => client)).subscribe();
  asked.next({ type: 'log' });
  asked.next({ type: 'log' });
  client = 2;
  asked.next({ type: 'log' });
  expect(begun).toEqual(['log for 1', 'log for 2']);
  expect(done.map(({ observed }) => observed)).toEqual([true, false]);
  done[0].complete();
  expect(done[1].observed).toBe(true);
  client = 1;
  asked.next({ type: 'log' });
  expect(begun).toHaveLength(3);
});
