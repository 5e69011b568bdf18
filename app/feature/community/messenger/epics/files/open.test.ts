import { applyMiddleware, createStore } from 'redux';
import { EMPTY, of, Subject } from 'rxjs';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { openFileAttachment } from '@/feature/community/messenger/actions/sidePanel';
import { openFileEpics } from '@/feature/community/messenger/epics/files/open';

test('a file that is still on its way keeps nobody from the one that they press next', () => {
  const urls = { 1: new Subject<{ url: string }>(), 2: new Subject<{ url: string }>() };
  const getUrl$ = jest.fn((id: 1 | 2) => urls[id]);
  const open$ = jest.fn(() => EMPTY);
  const middleware = createEpicMiddleware(
    servicesWith({
      fileService: { getUrl$, downloadS3File$: () => of({}) } as any,
      FileViewer: { open$ },
      User: { messengerFilePath: (name: string) => name } as any,
      NavigationService: { selectors: { currentScreenKey: () => 'thread' } } as any,
    }),
  );
  const store = createStore(() => ({}), applyMiddleware(middleware));
  middleware.run(openFileEpics);
  const press = (id: number, name: string) => store.dispatch(openFileAttachment(name, 5, id, 'application/pdf'));

  press(1, 'Film.pdf');
  press(2, 'Race week.pdf');
  press(2, 'Race week.pdf');
  for (const url of Object.values(urls)) url.next({ url: 'https://files.test' });
  expect(getUrl$).toHaveBeenCalledTimes(2);
  expect(open$.mock.calls).toEqual([['Race week.pdf', 'Race week.pdf']]);
});
