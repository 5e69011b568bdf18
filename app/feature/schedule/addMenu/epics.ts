/*
 * Turns the menu's actions into updates of its slice. The epics that open a page or go back read
 * the current menu, let the `menuStack` helpers compute the next one and emit a single
 * `menuStackUpdate`, while closing emits the slice's own `menuClose`.
 */
import { map } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { menuClose, menuOpen, submenuClose, submenuOpen } from '@/feature/schedule/addMenu/actions';
import { addMenuToStack, removeMenuFromStack } from '@/feature/schedule/addMenu/menuStack';
import { menuClose as menuClosed, menuStackUpdate } from '@/feature/schedule/addMenu/sliceActions';
import { MENU_TYPE } from '@/feature/schedule/addMenu/types';

const menuOpenEpic: Epic = (actions, store) =>
  actions.pipe(
    ofType(menuOpen),
    map(({ payload: { dates = [getAPIFormattedDate()] } }) =>
      menuStackUpdate(addMenuToStack({ ...store.getState().menu, dates }, MENU_TYPE.ADD_MENU)),
    ),
  );

const menuCloseEpic: Epic = (actions) =>
  actions.pipe(
    ofType(menuClose),
    map(() => menuClosed()),
  );

const subMenuOpenEpic: Epic = (actions, store) =>
  actions.pipe(
    ofType(submenuOpen),
    map(({ payload: { type, data, dates } }) => {
      const { menu } = store.getState();
      // Ignore the days of a closed menu, because they are from the last time that the menu was open.
      const kept = menu.isButtonActivated ? menu.dates : [];
      // An empty `dates` list isn't replaced by `kept`, since `??` tests only for null and
      // undefined; `addMenuToStack` then turns it into today.
      return menuStackUpdate(addMenuToStack({ ...menu, dates: dates ?? kept }, type, data));
    }),
  );

/**
 * Going back from the only page resets the whole state, days included, whereas `menuCloseEpic`
 * keeps the days.
 */
const subMenuCloseEpic: Epic = (actions, store) =>
  actions.pipe(
    ofType(submenuClose),
    map(() => menuStackUpdate(removeMenuFromStack(store.getState().menu))),
  );

export const addMenuEpics = combineEpics(menuOpenEpic, menuCloseEpic, subMenuOpenEpic, subMenuCloseEpic);
