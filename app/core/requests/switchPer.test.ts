import { map, Subject } from 'rxjs';
import { switchPer } from '@/core/requests/switchPer';

test('a newer request cancels a pending one for the same item, but not for another', () => {
  const requests = new Subject<{ id: number; attempt: number }>();
  const response = new Subject<void>();
  const received: string[] = [];
  requests
    .pipe(
      switchPer(
        ({ id }) => id,
        ({ id, attempt }) => response.pipe(map(() => `${id}/${attempt}`)),
      ),
    )
    .subscribe((name) => received.push(name));
  requests.next({ id: 1, attempt: 1 });
  requests.next({ id: 2, attempt: 1 });
  requests.next({ id: 1, attempt: 2 });
  response.next();
  expect(received).toEqual(['2/1', '1/2']);
});
