/*
 * Runs the timeline's epics with the real reducers against a fake service. Each request stays open
 * until the test answers or fails it by its index, which counts all requests in the order they
 * were sent. This lets a test overlap requests and answer them in any order, and then compare what
 * was asked with the ids that are shown.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { Subject } from 'rxjs';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as timeline from '@/feature/community/timeline/actions';
import { timelineEpics } from '@/feature/community/timeline/epics';
import {
  noFilter,
  persistTimeline,
  timelineFilterReducer,
  timelineReducer,
} from '@/feature/community/timeline/reducer';
import type { TimelineRequest } from '@/feature/community/timeline/service';

/** Starts the timeline. The test decides when the server responds. */
const start = (isTrainer = true, stored?: object) => {
  const requests: { asked: string; answer: Subject<unknown> }[] = [];
  const getList$ = ({ direction, start: from, category = '' }: TimelineRequest) => {
    const answer = new Subject<unknown>();
    // join writes a null start as an empty string. So a first page is "older" after the trim, and
    // with a category it is "older  habits" with two spaces.
    requests.push({ asked: [direction, from, category].join(' ').trim(), answer });
    return answer as any;
  };
  // The epic compares units by identity, so replacing this with another empty object counts as a
  // change of units.
  let units = {};
  const middleware = createEpicMiddleware(
    servicesWith({
      PhotoService: {},
      timelineService: { getList$ },
      userService: {},
      Units: { units: () => units as any },
      User: { isTrainer: () => isTrainer, isSignedIn: () => true, settings: () => ({}) },
    }),
  );
  const store = createStore(
    combineReducers({ timeline: timelineReducer, timelineFilter: timelineFilterReducer }),
    stored && ({ timeline: stored } as any),
    applyMiddleware(middleware),
  );
  const state = () => store.getState() as unknown as RootState;
  middleware.run(timelineEpics);
  return {
    send: store.dispatch,
    asked: () => requests.map(({ asked }) => asked),
    // The request must also complete, because loadEpic ends the progress only after that.
    answer: (index: number, ids: number[], hasMore = false) => {
      requests[index].answer.next({ timeline: ids.map((id) => ({ id })), hasMore });
      requests[index].answer.complete();
    },
    // Without data the error has no response, as when there is no connection.
    fail: (index: number, data?: { code: number }) => requests[index].answer.error({ response: data && { data } }),
    changeUnits: () => {
      units = {};
    },
    shown: () => state().timeline.timelineData?.map(({ id }) => id),
    timeline: () => state().timeline,
  };
};

test('pages are added at both ends, and new activities are loaded until there is no gap', () => {
  const { send, asked, answer, shown, timeline: state } = start();
  send(timeline.openTimeLineScreen());
  // Sends nothing: opening an empty timeline has already asked for older activities, and that
  // request is still open.
  send(timeline.getTimelineList('older'));
  answer(0, [9, 8]);
  send(timeline.getTimelineList('older'));
  send(timeline.refreshOverviewData());
  // hasMore makes the epic ask again from 11, the newest id it now holds. That is request 3, sent
  // while request 1 is still open.
  answer(2, [11, 10], true);
  // The 8 is already in the list and must not appear twice.
  answer(1, [8, 7]);
  answer(3, [12]);
  expect(asked()).toEqual(['older', 'older 8', 'newer 9', 'newer 11']);
  expect(shown()).toEqual([12, 11, 10, 9, 8, 7]);
  const before = state().timelineData;
  send(timeline.getTimelineList('older'));
  answer(4, []);
  // A new list would make the end of the list load the next page again and again.
  expect(state()).toMatchObject({ inProgress: false, failure: null });
  expect(state().timelineData).toBe(before);
});

test('a late response for another filter is ignored, and setting the same filter again loads nothing', () => {
  const { send, asked, answer, shown } = start();
  send(timeline.openTimeLineScreen());
  // Clears the timeline, which cancels request 0, and sends request 1 with the category.
  send(timeline.setTimelineFilter({ ...noFilter, category: 'habits' }));
  answer(0, [9, 8]);
  expect(shown()).toBeUndefined();
  answer(1, [5]);
  send(timeline.setTimelineFilter({ ...noFilter, category: 'habits' }));
  expect(asked()).toEqual(['older', 'older  habits']);
  expect(shown()).toEqual([5]);
});

test('only a timeline that was opened is refreshed, and it is reloaded completely after a change of units', () => {
  // This user isn't a trainer, so even opening the screen loads nothing.
  const client = start(false);
  client.send(timeline.refreshOverviewData());
  client.send(timeline.openTimeLineScreen());
  expect(client.asked()).toEqual([]);

  const { send, asked, answer, fail, changeUnits, timeline: state } = start();
  send(timeline.refreshOverviewData());
  expect(asked()).toEqual([]);
  send(timeline.openTimeLineScreen());
  fail(0, { code: 500 });
  // The screen shows whether the server has refused the request or there was no connection.
  expect(state()).toMatchObject({ inProgress: false, failure: { errorCode: 500 } });
  // The timeline now counts as opened, although its first page failed. It is still empty, so the
  // refresh asks for older activities.
  send(timeline.refreshOverviewData());
  answer(1, [3]);
  changeUnits();
  send(timeline.refreshOverviewData());
  // The last request is "older" and not "newer 3", because the change of units has emptied the
  // list first.
  expect(asked()).toEqual(['older', 'older', 'older']);
});

test("a page that couldn't be loaded can still be loaded after new activities have arrived", () => {
  const { send, answer, fail, timeline: state } = start();
  send(timeline.openTimeLineScreen());
  answer(0, [9, 8]);
  send(timeline.getTimelineList('older'));
  fail(1);
  // Loading new activities keeps the failure of the older page instead of clearing it.
  send(timeline.refreshOverviewData());
  answer(2, []);
  // The end of the list only loads its page once for each list. So after a failure, the user has to try again.
  expect(state()).toMatchObject({ inProgress: false, failure: {} });
  send(timeline.getTimelineList('older'));
  answer(3, [7]);
  expect(state().failure).toBeNull();
});

test('the old activities are shown after a restart, until the first page replaces them', async () => {
  const before = start();
  before.send(timeline.openTimeLineScreen());
  before.answer(0, [9, 8]);
  // The persisted fields are laid over a fresh initial state, so fields that aren't persisted
  // start as in a new session.
  const stored = { ...start().timeline(), ...(await afterRestart(persistTimeline, before.timeline())) };
  const { send, asked, answer, fail, shown } = start(true, stored);
  send(timeline.openTimeLineScreen());
  fail(0);
  expect(shown()).toEqual([9, 8]);
  send(timeline.openTimeLineScreen());
  // Stored activities don't count as held, so this request had no start. Its page replaces 9 and 8
  // instead of joining them.
  answer(1, [30, 29], true);
  expect(shown()).toEqual([30, 29]);
  send(timeline.getTimelineList('older'));
  // The next page starts after 29, the end of the new list, and not after the stored 8.
  expect(asked()).toEqual(['older', 'older', 'older 29']);
});
