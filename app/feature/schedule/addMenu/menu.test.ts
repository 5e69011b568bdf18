/*
 * Checks the add menu through its real epics and reducer: each case dispatches actions to a fresh
 * store and compares the resulting menu state. The clock is frozen so that the default day is
 * known. The last test covers the layout of the items on its own, without a store.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { menuClose, menuOpen, submenuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { buildAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { addMenuEpics } from '@/feature/schedule/addMenu/epics';
import { initialState, menuReducer } from '@/feature/schedule/addMenu/reducer';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';

const { ADD_MENU, APPOINTMENT_TYPE_PICKER, TRAINER_PICKER, WORKOUT } = MENU_TYPE;
const today = '2024-01-10';
const days = ['2024-01-12', '2024-01-15', '2024-01-19'];

// Without a zone suffix the time is read as local, so the local date is 2024-01-10 in every time
// zone.
beforeEach(() => jest.useFakeTimers({ now: new Date(`${today}T18:20:07`) }));
afterEach(() => jest.useRealTimers());

const after = (...actions: Action[]) => {
  const middleware = createEpicMiddleware(servicesWith());
  const store = createStore(combineReducers({ menu: menuReducer }), applyMiddleware(middleware));
  // The epics must run before the first dispatch, or they would miss that action.
  middleware.run(addMenuEpics);
  for (const action of actions) store.dispatch(action);
  return store.getState().menu;
};

test.each<[string, Action[], string[], string[]]>([
  ['opens for today', [menuOpen()], [ADD_MENU], [today]],
  ['opens for today if it gets no days', [menuOpen([])], [ADD_MENU], [today]],
  ['keeps its days when a page opens', [menuOpen(days), submenuOpen(WORKOUT)], [ADD_MENU, WORKOUT], days],
  [
    'adds an appointment to a single day, also after going back',
    [menuOpen(days), submenuOpen(APPOINTMENT_TYPE_PICKER), submenuClose()],
    [ADD_MENU],
    days.slice(0, 1),
  ],
  ['can open on a page directly', [submenuOpen(TRAINER_PICKER, {}, days)], [TRAINER_PICKER], days.slice(0, 1)],
  [
    'opens on a page for today after it was closed',
    [menuOpen(days), menuClose(), submenuOpen(WORKOUT)],
    [WORKOUT],
    [today],
  ],
  ['clears the days when the last page closes', [menuOpen(days), submenuClose()], [], []],
  ['keeps the days for the next screen', [menuOpen(days), submenuOpen(WORKOUT), menuClose()], [], days],
])('the menu %s', (_, actions, pages, dates) => {
  const menu = after(...actions);
  expect(menu.menuStack.map(({ type }) => type)).toEqual(pages);
  // An empty `pages` list expects index -1 and an inactive button; two pages expect index 1.
  // `perviousIndex` isn't compared.
  expect(menu).toMatchObject({
    dates,
    currentStackIndex: pages.length - 1,
    isButtonActivated: pages.length > 0,
  });
});

test('a page keeps the data that it was opened with, and gets its date picker mode', () => {
  const { menuStack } = after(menuOpen(), submenuOpen(TRAINER_PICKER, { levelID: 4 }));
  // The mode follows from the page type, so the trainer picker gets `select` beside its own
  // `levelID`.
  expect(menuStack.map(({ data }) => data)).toEqual([
    { datePickerMode: 'pick' },
    { datePickerMode: 'select', levelID: 4 },
  ]);
  // Going back with no page open must give the initial state, not an index below -1.
  expect(after(submenuClose())).toEqual(initialState);
});

test('visible items slide up from the add button, and hidden items take no space', () => {
  const entries = buildAddMenu([{ name: 'Top' }, { name: 'Hidden', hide: true }, { name: 'Bottom' }]);
  // Each visible item adds 68: the bottom one sits at 68 and the top one at 136. If the hidden
  // item took space, the top one would be at 204.
  expect(entries.map(({ name, yPosition }) => [name, yPosition])).toEqual([
    ['Top', 136],
    ['Bottom', 68],
  ]);
});
