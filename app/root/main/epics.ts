import { EMPTY, mergeMap, type Observable, of } from 'rxjs';
import { openTab, openTabTrainer, popToTop, setMainScreenTab } from '@/common/navigation/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { isHeldUp, leaveAll$, leaveSessionFor } from '@/root/links/interruptions';

const show = (tabName: string, closePopups = false, store: StoreHandle): Observable<Action> => {
  const tab = setMainScreenTab(tabName);
  return closePopups ? leaveAll$(store).pipe(mergeMap(() => [tab, popToTop()])) : of(tab);
};

const openTabClientEpic: Epic = (actions, store, { Group, User }) =>
  actions.pipe(
    ofType(openTab),
    mergeMap(({ payload: { tabName, closePopups } }) => {
      const state = store.getState();
      if (User.isTrainer(state) && !User.isClientSession(state)) {
        // The tab belongs to the client whose item is open, so open that client's account.
        const { clientID } = state.clientContext;
        if (!clientID || !closePopups || isHeldUp(store)) return EMPTY;
        return of(openSession(clientID, OPEN_MODE.SWITCH_INTO, tabName));
      }
      // Features and links always name the first tab "Dash". In the redesigned look it is called "Home".
      return show(tabName === 'Dash' && Group.allowTotalRedesign(state) ? 'Home' : tabName, closePopups, store);
    }),
  );

const openTabTrainerEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(openTabTrainer),
    mergeMap(({ payload: { tabName, closePopups } }) => {
      const { User } = services;
      const state = store.getState();
      if (!User.isTrainer(state)) return EMPTY;
      if (!User.isSwitchIntoSession(state)) return show(tabName, closePopups, store);
      if (closePopups && !isHeldUp(store)) leaveSessionFor([openTabTrainer(tabName, true)], store, services);
      return EMPTY;
    }),
  );

export const openTabEpics = combineEpics(openTabClientEpic, openTabTrainerEpic);
