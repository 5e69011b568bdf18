import { combineReducers, createStore } from 'redux';
import { dayChanged } from '@/common/today/actions';
import { todayReducer } from '@/common/today/reducer';
import type { RootState } from '@/core/store/state';
import { showDay } from '@/feature/schedule/thingsToDo/actions';
import { xolThingsTodoReducer } from '@/feature/schedule/thingsToDo/reducer';
import { getShownDay } from '@/feature/schedule/thingsToDo/selectors';

test('after midnight the home screen shows the current day, also if tomorrow was selected', () => {
  const store = createStore(combineReducers({ today: todayReducer, xolThingsTodo: xolThingsTodoReducer }));
  const shown = () => getShownDay(store.getState() as unknown as RootState);
  store.dispatch(showDay('2027-03-02'));
  expect(shown()).toBe('2027-03-02');
  store.dispatch(dayChanged('2027-03-03', '2027-03-01'));
  expect(shown()).toBe('2027-03-03');
});
