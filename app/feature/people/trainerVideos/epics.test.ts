import { applyMiddleware, combineReducers, createStore } from 'redux';
import { NEVER, of } from 'rxjs';
import { appStartFinished } from '@/core/appEvents/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { welcomeVideoRecorded } from '@/feature/people/trainerVideos/actions/welcomeVideo';
import { welcomeVideoEpics } from '@/feature/people/trainerVideos/epics';
import { persist, welcomeVideoReducer } from '@/feature/people/trainerVideos/reducer';
import type { TrainerVideoState } from '@/feature/people/trainerVideos/types';

const clip = { uri: 'file:///a.mp4', path: '/a.mp4', fileName: 'a.mp4' };

const start = (compress: () => any, kept?: Partial<TrainerVideoState>) => {
  const added: Action[] = [];
  const middleware = createEpicMiddleware(
    servicesWith({
      uploadVideoService: {} as any,
      VideoRecording: { compressVideoToMediumQuality: compress } as any,
    }),
  );
  const store = createStore(
    combineReducers({
      welcomeVideo: welcomeVideoReducer,
      uploader: (slice = { queue: [] }) => slice,
      log: (slice = null, action: Action) => {
        if (addFile.match(action)) added.push(action);
        return slice;
      },
    }),
    { welcomeVideo: { compressing: false, processing: false, ...kept } } as any,
    applyMiddleware(middleware),
  );
  middleware.run(welcomeVideoEpics);
  return { added, store, video: () => store.getState().welcomeVideo };
};

test('a recording is sent even if the app is killed while it is made ready, and once only', () => {
  const killed = start(() => NEVER);
  killed.store.dispatch(welcomeVideoRecorded(clip));
  expect(killed.video().compressing).toBe(true);
  const kept = Object.fromEntries((persist.whitelist ?? []).map((name) => [name, killed.video()[name]]));

  const next = start(() => of({ data: { uri: 'file:///small.mp4' } }), kept);
  expect(next.video().compressing).toBe(false);
  next.store.dispatch(appStartFinished());
  next.store.dispatch(appStartFinished());
  expect(next.added).toHaveLength(1);
  expect(next.added[0].payload.fileInfo).toEqual({ ...clip, uri: 'file:///small.mp4' });
});
