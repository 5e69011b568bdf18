import { applyMiddleware, createStore } from 'redux';
import { NEVER, of, Subject, throwError } from 'rxjs';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { cancelDownloadVideo, downloadMessengerVideo } from '@/feature/community/messenger/actions/media';
import { saveVideoEpics } from '@/feature/community/messenger/epics/files/saveVideo';
import { downloadsReducer } from '@/feature/community/messenger/reducer/downloads';
import { saveToLibrary } from '@/platform/photoLibrary/saveToLibrary';

jest.mock('@/platform/photoLibrary/saveToLibrary', () => ({ saveToLibrary: jest.fn(async () => undefined) }));
const settle = () => new Promise((resolve) => setTimeout(resolve));

const start = (downloadFile$: (path: string) => any) => {
  const showSavedBlock = jest.fn();
  const showErrorBlock = jest.fn();
  const fileService = { getUrl$: (id: number) => of({ url: `https://files.test/${id}`, expires: '' }), downloadFile$ };
  const middleware = createEpicMiddleware(
    servicesWith({ fileService: fileService as any, InfoBlock: { showErrorBlock, showSavedBlock } }),
  );
  const messengerV4 = { messages: { attachment: { 1: { id: 1, fileName: '../Squats.mp4' }, 2: { id: 2 } } } };
  const reducer = (state: any = { messengerV4 }, action: Action) => ({
    ...state,
    downloads: downloadsReducer(state.downloads, action),
  });
  const store = createStore(reducer, applyMiddleware(middleware));
  middleware.run(saveVideoEpics);
  return { store, showErrorBlock, showSavedBlock, downloads: () => store.getState().downloads };
};

test("two videos can be saved at the same time, and cancelling one doesn't stop the other", async () => {
  const events: Record<string, Subject<object>> = {};
  const { store, downloads, showSavedBlock } = start((path) => {
    events[path.split('/').at(-1) ?? ''] = new Subject();
    return events[path.split('/').at(-1) ?? ''];
  });
  store.dispatch(downloadMessengerVideo(1));
  store.dispatch(downloadMessengerVideo(2));
  expect(downloads()).toEqual({ 1: { id: 1, progress: 0 }, 2: { id: 2, progress: 0 } });
  events['Squats.mp4'].next({ received: 300, total: 1200 });
  events['video.mp4'].next({ received: 300, total: -1 });
  expect(downloads()).toEqual({
    1: { id: 1, progress: 0.25, received: 300, total: 1200 },
    2: { id: 2, progress: 0, received: 300 },
  });

  store.dispatch(cancelDownloadVideo(2));
  expect(events['video.mp4'].observed).toBe(false);
  events['Squats.mp4'].next({ respInfo: { status: 200 } });
  await settle();
  expect(downloads()).toEqual({});
  expect(saveToLibrary).toHaveBeenCalledTimes(1);
  expect(showSavedBlock).toHaveBeenCalledTimes(1);
});

test.each([
  ['that the server refuses', () => throwError(() => ({ response: { status: 403 } })), 0],
  ['that the library refuses', () => of({ respInfo: { status: 200 } }), 1],
])('a video %s ends its download with an error, and can be tried again', async (_name, download$, libraryCalls) => {
  jest.mocked(saveToLibrary).mockReset().mockRejectedValue(new Error('full'));
  let isRefused = true;
  const { store, downloads, showErrorBlock, showSavedBlock } = start(() => (isRefused ? download$() : NEVER));
  store.dispatch(downloadMessengerVideo(1));
  await settle();
  expect([downloads(), showSavedBlock.mock.calls.length, showErrorBlock.mock.calls.length]).toEqual([{}, 0, 1]);
  expect(saveToLibrary).toHaveBeenCalledTimes(libraryCalls);
  isRefused = false;
  store.dispatch(downloadMessengerVideo(1));
  expect(downloads()).toEqual({ 1: { id: 1, progress: 0 } });
});
