import type { NavigationState } from '@react-navigation/native';
import { exhaustMap, Subject } from 'rxjs';
import * as NavigationService from '@/common/navigation/navigationService';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';

const { navigationRef } = NavigationService;

test('a response opens nothing after the user has left the screen, and a reopened screen can send a new request at once', () => {
  const listeners = new Set<any>();
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'addListener').mockImplementation((_type, listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  });
  const show = (...keys: string[]) => {
    const routes = keys.map((key) => ({ key, name: key }));
    jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes, index: routes.length - 1 } as NavigationState);
    for (const listener of listeners) listener();
  };
  const asks = new Subject<Subject<string>>();
  const opened: string[] = [];
  asks
    .pipe(exhaustMap((answer) => answer.pipe(untilScreenLeft({ NavigationService }))))
    .subscribe((one) => opened.push(one));
  const ask = () => {
    const answer = new Subject<string>();
    asks.next(answer);
    return answer;
  };

  show('Main', 'profile');
  const first = ask();
  show('Main', 'profile', 'conversation');
  first.next('over the conversation');
  show('Main', 'profile');
  first.next('first');
  show('Main');
  show('Main', 'profile of the next opening');
  ask().next('second');
  expect(opened).toEqual(['first', 'second']);
});
