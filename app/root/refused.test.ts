import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { userGetConsultation } from '@/common/user/requests/actions';
import { userEpics } from '@/common/user/requests/epics/userEpics';
import { inPlace } from '@/core/requests/inPlace';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { getAttachmentList } from '@/feature/people/attachments/actions';
import { userAttachmentEpics } from '@/feature/people/attachments/epics';
import { getFiles } from '@/feature/people/attachments/selectors';
import { getTrainerNote, getTrainerNotes } from '@/feature/people/trainerNotes/actions';
import { trainerNoteEpics } from '@/feature/people/trainerNotes/epics';
import { isLoaded } from '@/feature/people/trainerNotes/selectors';
import { services } from '@/root/services';
import { reducers } from '@/root/slices';

const CLARA = 11;
const WORKOUT = 70;
const answer = {
  consultation: { goals: 'Run' },
  files: [{ id: 1 }],
  trainerNotes: [{ id: 2, content: 'Knee' }],
  id: 2,
};

/** `undefined` simulates a missing connection. */
let status: number | undefined;
fakeServer(() => {
  if (status === undefined) throw new Error('Network Error');
  return { status, data: answer };
});

test.each<[string, Action, (state: RootState) => boolean]>([
  ['answers', inPlace(userGetConsultation(CLARA)), ({ user }) => CLARA in user.userConsulation],
  ['files', inPlace(getAttachmentList(CLARA)), (state) => getFiles(state, CLARA) !== undefined],
  ['notes', inPlace(getTrainerNotes(CLARA)), (state) => isLoaded(state, CLARA)],
  [
    'note of a workout',
    inPlace(getTrainerNote(CLARA, 'workout', WORKOUT)),
    ({ notes }) => WORKOUT in notes.workoutNote,
  ],
])(
  "a client's %s disappear when the server rejects the request, and stay when there is no connection",
  async (_what, load, isThere) => {
    const middleware = createEpicMiddleware(services as Services);
    const state = { ...combineReducers(reducers)(undefined, { type: '' }), ...stateOf('trainer') };
    const store = createStore(combineReducers(reducers) as any, state as any, applyMiddleware(middleware));
    middleware.run(combineEpics(userEpics, userAttachmentEpics, trainerNoteEpics));
    const seen: boolean[] = [];
    for (const next of [200, undefined, 403]) {
      status = next;
      store.dispatch(load);
      await new Promise((resolve) => setTimeout(resolve, 20));
      seen.push(isThere(store.getState() as RootState));
    }
    expect(seen).toEqual([true, true, false]);
  },
);
