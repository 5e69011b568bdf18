import { combineReducers, createStore } from 'redux';
import { of, Subject } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import type { ActionStream } from '@/core/store/epics';
import {
  removeClientContext,
  resumeSession,
  saveSessionUser,
  setClientContext,
} from '@/feature/people/clients/actions/session';
import { clientContextReducer } from '@/feature/people/clients/reducer/clientContext';
import { sessionReducer } from '@/feature/people/clients/reducer/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';

const { SWITCH_INTO } = OPEN_MODE;

test('the client of an open item is cleared with the item and with the session, but not when a session is resumed', () => {
  const store = createStore(combineReducers({ session: sessionReducer, clientContext: clientContextReducer }));
  const client = () => store.getState().clientContext.clientID;
  store.dispatch(setClientContext(12));
  expect(client()).toBe(12);
  store.dispatch(removeClientContext());
  expect(client()).toBeUndefined();

  store.dispatch(setClientContext(12));
  store.dispatch(resumeSession({ userid: 11, type: SWITCH_INTO, cachedUserId: 11 }));
  expect(client()).toBe(12);
  store.dispatch(saveSessionUser(13, SWITCH_INTO));
  expect(client()).toBeUndefined();
  expect(store.getState().session).toEqual({ inProgress: false, userid: 13, type: SWITCH_INTO });
});

test('data loaded for one client is dropped after a switch to another client', () => {
  const answers = new Subject<string>();
  const arrived: string[] = [];
  const load = (actions: ActionStream) =>
    answers.pipe(untilUserSwitched(actions)).subscribe((days) => arrived.push(days));
  load(of(saveSessionUser(13)) as ActionStream);
  load(of(resumeSession({ userid: 11 })) as ActionStream);
  answers.next('days');
  expect(arrived).toEqual(['days']);
});
