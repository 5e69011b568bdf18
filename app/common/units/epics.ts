import { ignoreElements, tap } from 'rxjs';
import { appRehydrateFinished, clearData, userSettingsChanged } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { settingsSetupComplete } from '@/feature/signIn/loginSequence/actions';

const shareUnits: Epic = (actions, { getState }, { Units, RequestService, SharedGroupPrefs }) =>
  actions.pipe(
    ofType(settingsSetupComplete, appRehydrateFinished, userSettingsChanged),
    tap(() => {
      const units = Units.units(getState());
      RequestService.updateHeaders({ Units: JSON.stringify(units) });
      SharedGroupPrefs.setUnits(units);
    }),
    ignoreElements(),
  );

/** Removes the units from all requests after a sign-out, because they are unknown until the next user's settings have been loaded. */
const forgetUnits: Epic = (actions, _store, { RequestService }) =>
  actions.pipe(
    ofType(clearData),
    tap(() => RequestService.removeHeader('Units')),
    ignoreElements(),
  );

/** Passes the current user's units to the server, in a request header, and to the widgets and the watch. */
export const updateUnitsRequestService = combineEpics(shareUnits, forgetUnits);
