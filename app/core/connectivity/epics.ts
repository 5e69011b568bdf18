import { distinctUntilChanged, filter, map } from 'rxjs';
import { connectionFound, connectivityChange, saveConnectivityState } from '@/core/connectivity/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const saveEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectivityChange),
    map(({ payload }) => saveConnectivityState(payload)),
  );

const findEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectivityChange),
    map(({ payload }) => payload),
    distinctUntilChanged(),
    filter(Boolean),
    map(() => connectionFound()),
  );

export const connectivityEpic = combineEpics(saveEpic, findEpic);
