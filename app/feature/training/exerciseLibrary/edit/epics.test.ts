import { applyMiddleware, combineReducers, createStore } from 'redux';
import { defer, NEVER, of } from 'rxjs';
import { saveOn } from '@/common/workflow/testing/saveOn';
import type { Exercise } from '@/common/workouts/types';
import { cancelUpload } from '@/core/appEvents/actions';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { uploadQueueEpic } from '@/core/uploads/epics';
import { uploaderReducer } from '@/core/uploads/reducer';
import {
  keepSearch,
  openEditExercise,
  openNewExercise,
  updateExercisesSearch,
} from '@/feature/training/exerciseLibrary/actions';
import * as edit from '@/feature/training/exerciseLibrary/edit/actions';
import { exerciseEditorEpics } from '@/feature/training/exerciseLibrary/edit/epics';
import { manageExerciseReducer } from '@/feature/training/exerciseLibrary/edit/reducer';
import { exerciseLibraryReducer, knownExercisesReducer } from '@/feature/training/exerciseLibrary/reducer';
import { ExerciseService } from '@/feature/training/exerciseLibrary/service';
import { network } from '@/platform/network/network';

jest.mock('@/platform/camera/takenFiles', () => ({
  takenFiles: { drop: async () => undefined, dropUnused: async () => undefined },
}));

type Answer = { status?: number; data?: unknown };
type Setting = {
  answers?: Record<string, (body: any) => Answer | Promise<Answer>>;
  upload?: object;
};

const clip = (name: string) => ({
  ...{ uri: `file:///${name}`, path: `/${name}`, previewUri: `file:///${name}.jpg` },
  ...{ width: 9, height: 16 },
});
const exercise = (id: number, more: Partial<Exercise> = {}): Exercise => ({
  ...{ id, name: `Exercise ${id}`, recordType: 'strength', isCustom: true },
  ...more,
});

const start = ({ answers = {}, upload }: Setting = {}) => {
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
  const screens = ['Main'];
  const pathOf = (url: string) => url.split('/').at(-1) ?? '';
  const requests = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { data: { id: 7 } });
  const finished: unknown[] = [];
  const block = () => undefined;
  const services = servicesWith({
    exerciseService: new ExerciseService(new RequestService('https://api.test')),
    InfoBlock: { showSavedBlock: block, showDeletedBlock: block },
    NavigationService: {
      selectors: {
        currentScreenName: () => screens.at(-1),
        currentScreenKey: () => screens.at(-1),
        getSnapshot: () => ({ routes: screens.map((key) => ({ key })), index: screens.length - 1 }),
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: () => () => false,
      },
    } as any,
    uploadActions: { exerciseVideo: edit.uploadExerciseVideo },
    uploadVideoService: {
      getVideoUploadUrl$: () => of({ uploadUrl: 'https://storage.test', id: 70 }),
      uploadVideo$: () => upload ?? of(uploadProgress(50), 'stored'),
      finishVideoUpload$: (...about: unknown[]) => defer(() => of(finished.push(about))),
    } as any,
  });
  const seen: Action[] = [];
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      exerciseLibrary: exerciseLibraryReducer,
      knownExercises: knownExercisesReducer,
      manageExercise: manageExerciseReducer,
      uploader: uploaderReducer,
      workoutBuilder: (slice = { search: { selected: [] }, exerciseCache: {} }) => slice,
      log: (slice = null, action: Action) => {
        seen.push(action);
        return slice;
      },
    }),
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(exerciseEditorEpics, uploadQueueEpic));
  const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
  return {
    screens,
    finished,
    sent: () => requests.map(({ url }) => pathOf(url)),
    editor: () => store.getState().manageExercise,
    queue: () => store.getState().uploader.queue,
    known: () => store.getState().knownExercises,
    library: () => store.getState().exerciseLibrary,
    titles: () => seen.filter(showInfo.match).map(({ payload }) => payload.title),
    settle,
    send: async (...actions: Action[]) => {
      seen.length = 0;
      for (const action of actions) store.dispatch(action);
      await settle();
      return seen.map(({ type }) => type.replace('QLNavigation@', ''));
    },
  };
};

const draft = { name: 'Carry', description: '', recordType: 'strength', tags: [] } as const;

test('two taps add an exercise once, and its video is sent when its screen has closed', async () => {
  const app = start();
  await app.send(openNewExercise('Carry', clip('a.mp4')));
  app.screens.push('AddExercise');
  const add = edit.addNewExercise({ ...draft, tags: [], fileInfo: clip('a.mp4') });
  const seen = await saveOn('AddExercise', () => app.send(add, add));
  expect(app.sent()).toEqual(['add']);
  const order = ['NAVIGATE_BACK', 'UPDATE_SEARCH', edit.sendExerciseVideo.type, 'ADD_FILE'];
  expect(seen.filter((type) => order.includes(type))).toEqual(order);
  expect(app.finished).toEqual([[70, true]]);
  expect(app.queue()).toEqual([]);
});

test.each([
  ['the server’s words', { status: 406, data: { message: 'Taken' } }, 'Taken'],
  ['ours where it has none', { status: 500 }, 'Unable to save'],
])('a refused exercise stays in its editor, and the user reads %s', async (_whose, answer, title) => {
  const app = start({ answers: { add: () => answer } });
  await app.send(openNewExercise('Carry'));
  app.screens.push('AddExercise');
  await saveOn('AddExercise', () => app.send(edit.addNewExercise({ ...draft, tags: [] })));
  expect(app.titles()).toEqual([title]);
  expect(app.editor()).toMatchObject({ currentExercise: { name: 'Carry' } });
});

test('an answer about one exercise never reaches another one, nor tags that are being chosen', async () => {
  const slow = later<Answer>();
  const answers = { get: ({ id }: { id: number }) => (id === 1 ? slow.promise : { data: exercise(id) }) };
  const app = start({ answers });
  await app.send(openEditExercise({ id: 1 }));
  await app.send(openEditExercise({ id: 2 }));
  slow.give({ data: exercise(1) });
  await app.settle();
  expect(app.editor()).toMatchObject({ currentExercise: { name: 'Exercise 2' }, inProgress: { 1: false, 2: false } });

  await app.send(edit.openEditTags(2), edit.updateTag('level', 'beginner', true), edit.getExercise(2));
  expect(app.editor().currentExercise.tags.level).toBe('beginner');
  await app.send(edit.openEditTags(2));
  expect(app.editor().currentExercise.tags.level).toBe('');
});

test('what the server has no more is gone from the editor, too', async () => {
  const media = { status: 'ready' };
  const app = start({ answers: { get: ({ id }) => ({ data: exercise(id, { videoType: 'none' }) }) } });
  await app.send(edit.resetCurrentExercise(exercise(3, { media, description: 'Old' })), edit.removeVideo(3));
  expect(app.sent()).toEqual(['get', 'set', 'get']);
  expect(app.editor().currentExercise).toMatchObject({ videoType: 'none', description: '' });
  expect(app.editor().currentExercise.media).toBeUndefined();
});

test.each<[string, Partial<Exercise>, Action, string[]]>([
  ['instructions', { description: 'Slowly' }, edit.deleteExercise(3), ['get']],
  ['a tag', { tags: [{ name: 'sled', type: 'equipment' }] }, edit.deleteExercise(3), ['get']],
  ['another video', { media: { videoUrl: 'https://media.test/new.mp4?key=2' } }, edit.removeVideo(3), ['get']],
  ['no more than a key for its video', {}, edit.deleteExercise(3), ['get', 'delete']],
])('an exercise that has got %s since it was opened', async (_, more, removal, sent) => {
  const withKey = (key: number) => exercise(3, { media: { videoUrl: `https://media.test/old.mp4?key=${key}` } });
  const app = start({ answers: { get: () => ({ data: { ...withKey(2), ...more } }) } });
  await app.send(edit.resetCurrentExercise(withKey(1)), removal);
  expect(app.sent()).toEqual(sent);
});

test('of two videos for one exercise the newer one is sent, and a deleted exercise gets none', async () => {
  const get = ({ id }: { id: number }) => ({ data: exercise(id) });
  const app = start({ answers: { get }, upload: NEVER });
  const failed = addFile({ type: 'exerciseVideo', exerciseId: 4, fileInfo: clip('older.mp4') });
  await app.send(failed, edit.sendExerciseVideo(clip('old.mp4'), 4), edit.sendExerciseVideo(clip('new.mp4'), 4));
  expect(app.queue().map(({ fileInfo }) => fileInfo.uri)).toEqual([clip('new.mp4').uri]);
  await app.send(edit.deleteExercise(4));
  expect(app.queue()).toEqual([]);
});

test.each([
  ['upright', { width: 9, height: 16 }, true],
  ['square', { width: 9, height: 9 }, false],
  ['of no known size', { width: undefined, height: undefined }, false],
])('a video that is %s', async (_shape, size, isVertical) => {
  const app = start();
  await app.send(addFile({ type: 'exerciseVideo', exerciseId: 6, fileInfo: { ...clip('a.mp4'), ...size } }));
  expect(app.finished).toEqual([[70, isVertical]]);
});

test('a cancelled upload neither finishes nor fails', async () => {
  const app = start({ upload: NEVER });
  await app.send(addFile({ type: 'exerciseVideo', exerciseId: 6, fileInfo: clip('a.mp4') }));
  expect(app.queue()).toHaveLength(1);
  const seen = await app.send(cancelUpload());
  expect(seen).not.toContain('UPLOAD_FAILED');
  expect([app.queue(), app.finished]).toEqual([[], []]);
});

test('an exercise that was opened can be read without an answer, with what was saved since, until the server has it no more', async () => {
  const answers: Answer[] = [{ data: exercise(2) }, { data: exercise(3) }, { data: {} }];
  const app = start({ answers: { get: () => answers.shift() ?? { status: 504 } } });
  await app.send(edit.getExercise(2), edit.getExercise(3));
  await app.send(edit.saveExistingExercise(2, { name: 'Carry' }));
  await app.send(edit.getExercise(2));
  expect(app.editor()).toMatchObject({ currentExercise: { id: 2, name: 'Carry' }, inProgress: { 2: false } });
  // A colleague has deleted it.
  answers.push({ status: 404 });
  await app.send(keepSearch('carry', { exercises: [exercise(2), exercise(3)], total: 2 }), edit.getExercise(2));
  expect(app.editor().currentExercise.originalTags).toBeUndefined();
  expect(app.known().opened.map(({ item }) => item.id)).toEqual([3]);
  expect(app.known().searches.map(({ item }) => item.exercises.map(({ id }) => id))).toEqual([[3]]);
});

test('an exercise that the user has deleted leaves the library at once, also if the search can’t be repeated', async () => {
  const app = start({ answers: { get: () => ({ data: exercise(2) }) } });
  await app.send(updateExercisesSearch([exercise(2), exercise(3)], 2, ''), openEditExercise({ id: 2 }));
  await app.send(edit.deleteExercise(2));
  expect(app.library().exercises.map(({ id }) => id)).toEqual([3]);
});

test.each([
  ['a deleted exercise leaves the library and its editor', { status: 404 }, [3], undefined],
  ['without a response, the editor shows the exercise from the library', { status: 504 }, [2, 3], 'Exercise 2'],
])('opened for the first time on this phone: %s', async (_what, answer, listed, name) => {
  const app = start({ answers: { get: () => answer } });
  await app.send(updateExercisesSearch([exercise(2), exercise(3)], 2, ''), openEditExercise({ id: 2 }));
  const { exercises, total } = app.library();
  expect([exercises.map(({ id }) => id), total]).toEqual([listed, listed.length]);
  const { originalTags, name: shown } = app.editor().currentExercise;
  expect(originalTags && shown).toBe(name);
});
