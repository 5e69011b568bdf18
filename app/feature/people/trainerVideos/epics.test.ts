import { applyMiddleware, combineReducers, createStore } from 'redux';
import { cancelUpload } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { welcomeVideoRecorded } from '@/feature/people/trainerVideos/actions/welcomeVideo';
import { welcomeVideoEpics } from '@/feature/people/trainerVideos/epics';
import { welcomeVideo } from '@/feature/people/trainerVideos/kinds';

test('a new recording replaces one that is still waiting for its upload', () => {
  const seen: Action[] = [];
  const middleware = createEpicMiddleware(servicesWith({ uploadVideoService: {} as any }));
  const waiting = { id: 7, type: welcomeVideo.type, fileInfo: {} };
  const store = createStore(
    combineReducers({
      uploader: (slice = { queue: [waiting, { ...waiting, id: 8, type: 'photo' }] }) => slice,
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    applyMiddleware(middleware),
  );
  middleware.run(welcomeVideoEpics);
  seen.length = 0;
  const fileInfo = { uri: 'file:///a.mp4', path: '/a.mp4' };
  store.dispatch(welcomeVideoRecorded(fileInfo));
  expect(seen.slice(1)).toEqual([cancelUpload({ id: 7 }), addFile({ type: welcomeVideo.type, fileInfo })]);
});
