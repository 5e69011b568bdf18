import { ignoreElements, tap } from 'rxjs';
import { appRehydrateFinished, userSettingsChanged } from '@/core/appEvents/actions';
import { type Epic, ofType } from '@/core/store/epics';
import { settingsSetupComplete } from '@/feature/loginSequence/actions';

/** Tells the server, the widgets and the watch in which units the user reads. */
export const updateUnitsRequestService: Epic = (actions, { getState }, { Units, RequestService, SharedGroupPrefs }) =>
  actions.pipe(
    ofType(settingsSetupComplete, appRehydrateFinished, userSettingsChanged),
    tap(() => {
      const units = Units.units(getState());
      RequestService.updateHeaders({ Units: JSON.stringify(units) });
      SharedGroupPrefs.setUnits(units);
    }),
    ignoreElements(),
  );
