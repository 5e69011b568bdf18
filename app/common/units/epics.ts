import { ignoreElements, tap } from 'rxjs';
import { appRehydrateFinished, clearData, userSettingsChanged } from '@/core/appEvents/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { settingsSetupComplete } from '@/feature/signIn/loginSequence/actions';

const tellUnits: Epic = (actions, { getState }, { Units, RequestService, SharedGroupPrefs }) =>
  actions.pipe(
    ofType(settingsSetupComplete, appRehydrateFinished, userSettingsChanged),
    tap(() => {
      const units = Units.units(getState());
      RequestService.updateHeaders({ Units: JSON.stringify(units) });
      SharedGroupPrefs.setUnits(units);
    }),
    ignoreElements(),
  );

/** Until the next user's settings are known, nothing says in which units they read. */
const forgetUnits: Epic = (actions, _store, { RequestService }) =>
  actions.pipe(
    ofType(clearData),
    tap(() => RequestService.removeHeader('Units')),
    ignoreElements(),
  );

/** Tells the server, the widgets and the watch in which units the user reads. */
export const updateUnitsRequestService = combineEpics(tellUnits, forgetUnits);
