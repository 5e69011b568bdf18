import { map } from 'rxjs';
import { connectivityChange, saveConnectivityState } from '@/core/connectivity/actions';
import { type Epic, ofType } from '@/core/store/epics';

export const connectivityEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectivityChange),
    map(({ payload }) => saveConnectivityState(payload)),
  );
