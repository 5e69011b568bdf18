import { defer, EMPTY, NEVER, of, Subject, throwError } from 'rxjs';
import { repeatIf } from '@/core/requests/repeatIf';

test('a load is repeated after a change, until the first response, and then ends', () => {
  const changed = new Subject<void>();
  const responses = [NEVER, NEVER, of('new'), of('too many')];
  const received: unknown[] = [];
  defer(() => responses.shift() ?? NEVER)
    .pipe(repeatIf(changed))
    .subscribe({
      next: (response) => {
        received.push(response);
        // Storing the response counts as a change, too.
        changed.next();
      },
      complete: () => received.push('end'),
    });
  changed.next();
  changed.next();
  changed.next();
  expect(received).toEqual(['new', 'end']);
});

test('a load that ends without a response, as after a sign-out, isn’t repeated', () => {
  const changed = new Subject<void>();
  const load = jest.fn(() => EMPTY);
  const complete = jest.fn();
  defer(load).pipe(repeatIf(changed)).subscribe({ complete });
  changed.next();
  expect([load, complete].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('a failed load ends with its error', () => {
  const failed = jest.fn();
  throwError(() => 'lost')
    .pipe(repeatIf(NEVER))
    .subscribe({ error: failed });
  expect(failed).toHaveBeenCalledWith('lost');
});
