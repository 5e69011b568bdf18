import { catchError, of } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { endForm } from '@/common/workflow/endForm';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { addManualHealthData, getHealthDataByGraphTypeAndEndDate } from '@/feature/progress/healthSync/actions';
import { convertHealthKitTypeToQlUsageEvent } from '@/feature/progress/healthSync/kinds';
import {
  type GeneralEntry,
  HEALTH_DATA_TYPE,
  type ManualHealthEntry,
  SLEEP_TYPE,
} from '@/feature/progress/healthSync/types';
import { updateHealthDataTiles } from '@/feature/progress/progressTiles/actions';

type Night = { startTime: string; endTime: string };

const send = ({ type, date, source, data }: ManualHealthEntry, userID: number, { healthDataService }: Services) =>
  type === HEALTH_DATA_TYPE.sleep
    ? healthDataService.addSleep$({ userID, source, data: [{ type: SLEEP_TYPE.asleep, ...(data as Night) }] })
    : healthDataService.add$({ userID, type, date, source, data: data as GeneralEntry['data'] });

/** Saves a manual entry. If this fails, the form keeps its entries. */
export const addManualHealthDataEpic: Epic = (actions, { getState }, services) => {
  const getUserID = () => services.User.getClientContext(getState());
  return actions.pipe(
    ofType(addManualHealthData),
    exhaustRepeats(({ payload: entry }) => {
      const { type, addFrom, data, userID = getUserID() } = entry;
      return of(entry).pipe(
        checkConnectionBefore(() =>
          send(entry, userID, services).pipe(
            endForm(services, () => {
              if (type === HEALTH_DATA_TYPE.sleep && addFrom === 'primaryMenu') {
                const { startTime, endTime } = data as Night;
                services.InfoBlock.showSleepAddedBlock(dayjs.utc(endTime).diff(dayjs.utc(startTime), 'hour'));
              }
              return [
                getHealthDataByGraphTypeAndEndDate(type, getCurrentDate()),
                updateHealthDataTiles(),
                qlUsageThrowEvent(convertHealthKitTypeToQlUsageEvent(type)),
              ];
            }),
            catchError(handleServerError(strings.dialogs.errorSave)),
          ),
        ),
      );
    }, getUserID),
  );
};
