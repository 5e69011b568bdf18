import { from, map, switchMap } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { fetchRemoteConfig, saveRemoteConfig } from '@/feature/notifications/outageBanner/actions';

export const remoteConfigEpic: Epic = (actions, _store, { RemoteConfigService }) =>
  actions.pipe(
    ofType(fetchRemoteConfig),
    switchMap(() =>
      from(RemoteConfigService.setSettings()).pipe(
        switchMap(RemoteConfigService.fetchValues),
        map(saveRemoteConfig),
        catchFailure(),
      ),
    ),
  );
