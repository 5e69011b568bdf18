import { concat, from, mergeMap, type Observable, of, tap } from 'rxjs';
import { isFutureDate } from '@/common/dates/isFutureDate';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  deletePhoto,
  deleteTrackedPhoto,
  deleteTrackedPhotoCalendar,
  movePhoto,
  openPhoto,
  photosDeleted,
  refreshPhotoGallery,
  schedulePhoto,
} from '@/feature/progress/photos/actions';
import { getPhotoIDs } from '@/feature/progress/photos/days';
import type { PhotoDay } from '@/feature/progress/photos/types';
import { updatePhotosTile } from '@/feature/progress/progressTiles/actions';
import { addToDays } from '@/feature/schedule/calendar/addToDays';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { deleteOnServer, moveOnServer, takeBackMove } from '@/feature/schedule/calendar/serverChange';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

const { Photo, ReminderPhoto } = CalendarItemType;

const showChange = (userID: number) => of(refreshPhotoGallery(undefined, userID), updatePhotosTile());
/** `photosDeleted` removes the photos from the list. So the list can stay visible while it is reloaded. */
const showDeletion = (userID: number) => of(inPlace(refreshPhotoGallery(undefined, userID)), updatePhotosTile());

/**
 * Deletes a day's photos, or the plan to take some. Deletes by id and not by date. Otherwise photos that were just moved to the
 * same day would be deleted, too.
 */
const remove$ = ({ PhotoService, ReminderService }: Services, userID: number, item: CalendarItem) =>
  item.type === Photo
    ? PhotoService.delete$(userID, [...new Set([item.id, ...getPhotoIDs([item.detail])])])
    : ReminderService.delete$(userID, item.id);

const movePhotoEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(movePhoto),
    mergeMap(({ payload: { item, existingItem } }): Observable<Action> => {
      const { PhotoService, ReminderService, User } = services;
      const { type, newDate } = item;
      const isPlanned = type === ReminderPhoto;
      if (!isPlanned && isFutureDate(newDate)) {
        const { undableToAddTitle, unableToAddMessage } = strings.photos.dialog;
        return from([...takeBackMove(item), showInfo(undableToAddTitle, unableToAddMessage)]);
      }
      const id = Number(item.id);
      const state = getState();
      const userID = User.id(state);
      const seen = findRow(state, item)?.detail as Partial<PhotoDay> | undefined;
      const move$ = isPlanned ? ReminderService.set$(userID, id, newDate) : PhotoService.move$(id, newDate, seen);
      const replaced = existingItem && { ...existingItem, remove: () => remove$(services, userID, existingItem) };
      return concat(
        moveOnServer(item, () => move$, { userID, replaced }, services),
        isPlanned ? [] : showChange(userID),
      );
    }),
  );

const deletePhotoEpic: Epic = (actions, { getState }, { InfoBlock, PhotoService, ReminderService, User }) =>
  actions.pipe(
    ofType(deletePhoto),
    exhaustRepeats(({ payload }) => {
      const id = Number(payload.id);
      const userID = User.getClientContext(getState());
      if (payload.type === ReminderPhoto) {
        return deleteOnServer({ id, type: ReminderPhoto }, () => ReminderService.delete$(userID, id));
      }
      return concat(
        deleteOnServer(
          { id, type: Photo },
          () => PhotoService.delete$(userID, [id]).pipe(tap(() => InfoBlock.showDeletedBlock())),
          () => [photosDeleted(userID, [id])],
        ),
        showDeletion(userID),
      );
    }),
  );

const deleteDayEpic: Epic = (actions, { getState }, { InfoBlock, PhotoService, User }) =>
  actions.pipe(
    ofType(deleteTrackedPhoto),
    exhaustRepeats(({ payload: { item } }) => {
      const ids = getPhotoIDs([item]);
      const userID = User.id(getState());
      const request = () => PhotoService.delete$(userID, ids).pipe(tap(() => InfoBlock.showDeletedBlock()));
      const follow = () => [photosDeleted(userID, ids)];
      return concat(deleteOnServer({ id: ids[0], type: Photo }, request, follow), showDeletion(userID));
    }),
  );

const deleteFromCalendarEpic: Epic = (actions, { getState }, { PhotoService, User }) =>
  actions.pipe(
    ofType(deleteTrackedPhotoCalendar),
    mergeMap(({ payload: { id, photoIDs } }) => {
      const userID = User.id(getState());
      const request = () => PhotoService.delete$(userID, photoIDs);
      const follow = () => [photosDeleted(userID, photoIDs)];
      return concat(deleteOnServer({ id, type: Photo }, request, follow), showDeletion(userID));
    }),
  );

const schedulePhotoEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(schedulePhoto),
    mergeMap(({ payload: { dates } }) => {
      const { ReminderService, User } = services;
      const userID = User.id(getState());
      return addToDays(
        {
          dates,
          userID,
          isSame: ({ type }) => type === Photo || type === ReminderPhoto,
          add: (date, look) => ReminderService.add$(userID, date, ReminderPhoto, look),
          open: (id, date, type = ReminderPhoto) => openPhoto(id, date, type),
        },
        getState,
        services,
      );
    }),
  );

export const changeEpics = combineEpics(
  schedulePhotoEpic,
  deletePhotoEpic,
  deleteDayEpic,
  deleteFromCalendarEpic,
  movePhotoEpic,
);
