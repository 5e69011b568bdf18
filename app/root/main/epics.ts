import { EMPTY, mergeMap, of } from 'rxjs';
import { openTab, openTabTrainer, popToTop, setMainScreenTab } from '@/common/navigation/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const show = (tabName: string, closePopups = false) =>
  closePopups ? of(setMainScreenTab(tabName), popToTop()) : of(setMainScreenTab(tabName));

const openTabClientEpic: Epic = (actions, store, { Group, User }) =>
  actions.pipe(
    ofType(openTab),
    mergeMap(({ payload: { tabName, closePopups } }) => {
      const state = store.getState();
      if (User.isTrainer(state) && !User.isClientSession(state)) return EMPTY;
      // Features and links know one name for the first tab.
      return show(tabName === 'Dash' && Group.allowTotalRedesign(state) ? 'Home' : tabName, closePopups);
    }),
  );

const openTabTrainerEpic: Epic = (actions, store, { User }) =>
  actions.pipe(
    ofType(openTabTrainer),
    mergeMap(({ payload: { tabName, closePopups } }) => {
      const state = store.getState();
      return User.isTrainer(state) && !User.isClientSession(state) ? show(tabName, closePopups) : EMPTY;
    }),
  );

export const openTabEpics = combineEpics(openTabClientEpic, openTabTrainerEpic);
