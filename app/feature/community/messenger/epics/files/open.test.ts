import { applyMiddleware, createStore } from 'redux';
import { EMPTY, type Observable, of, Subject, throwError } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { openFileAttachment } from '@/feature/community/messenger/actions/sidePanel';
import { openFileEpics } from '@/feature/community/messenger/epics/files/open';
import { files } from '@/platform/files/files';

const start = (getUrl$: (id: number) => Observable<{ url: string }>) => {
  const open$ = jest.fn(() => EMPTY);
  const messages: unknown[] = [];
  const middleware = createEpicMiddleware(
    servicesWith({
      fileService: { getUrl$, downloadS3File$: () => of({}) } as any,
      FileViewer: { open$ },
      User: { messengerFilePath: (name: string) => name } as any,
      NavigationService: { selectors: { currentScreenKey: () => 'thread' } } as any,
    }),
  );
  const log = (_state: object | undefined, action: Action) => {
    if (showInfo.match(action)) messages.push(action.payload.message);
    return {};
  };
  const store = createStore(log, applyMiddleware(middleware));
  middleware.run(openFileEpics);
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  const press = (id: number, name: string) => store.dispatch(openFileAttachment(name, 5, id, 'application/pdf'));
  return { open$, messages, press, settle };
};

test("a file that is still loading doesn't prevent the next one from opening", async () => {
  jest.spyOn(files, 'exists').mockResolvedValue(false);
  const urls: Record<number, Subject<{ url: string }>> = { 1: new Subject(), 2: new Subject() };
  const getUrl$ = jest.fn((id: number) => urls[id]);
  const { open$, press, settle } = start(getUrl$);
  press(1, 'Film.pdf');
  await settle();
  press(2, 'Race week.pdf');
  press(2, 'Race week.pdf');
  await settle();
  for (const url of Object.values(urls)) url.next({ url: 'https://files.test' });
  expect(getUrl$).toHaveBeenCalledTimes(2);
  expect(open$.mock.calls).toEqual([['Race week.pdf', 'Race week.pdf']]);
});

test('without a connection, a file that was opened before opens again, and another one shows an error', async () => {
  jest.spyOn(files, 'exists').mockImplementation(async (path) => path === 'Film.pdf');
  const { open$, messages, press, settle } = start(() => throwError(() => new Error('no connection')));
  press(1, 'Film.pdf');
  await settle();
  expect([open$.mock.calls, messages]).toEqual([[['Film.pdf', 'Film.pdf']], []]);
  press(2, 'Race week.pdf');
  await settle();
  expect([open$.mock.calls.length, messages]).toEqual([1, ['Unable to load']]);
});
