import { concat, from, last, map, mergeMap, type Observable } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { addToDays } from '@/feature/calendar/addToDays';
import { changeOnServer, moveOnServer, takeBackMove } from '@/feature/calendar/serverChange';
import { type CalendarItem, CalendarItemType } from '@/feature/calendar/types';
import { deletePhoto, deleteTrackedPhotoCalendar, movePhoto, openPhoto, schedulePhoto } from '@/feature/photos/actions';
import type { PhotoDay } from '@/feature/photos/types';

const { errorDelete } = strings.dialogs;
const idsOf = (days: PhotoDay[] = []) =>
  days.flatMap(({ front, side, back }) => [front, side, back]).filter((id) => id !== undefined);

export const openSelectedPhoto: Epic = (actions) =>
  actions.pipe(
    ofType(openPhoto),
    map(({ payload }) =>
      navigateTo(RouteNames.PhotoDialog, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

/** Deletes what stands on the day that photos, or the plan to take some, are moved to. */
const clearDay = (
  { PhotoService, ReminderService }: Services,
  userID: number,
  date: string,
  { id, type }: CalendarItem,
): Observable<unknown> =>
  type === CalendarItemType.ReminderPhoto
    ? ReminderService.delete$(userID, id)
    : PhotoService.getByDate$(userID, date).pipe(
        mergeMap(({ data }) => PhotoService.delete$(userID, idsOf(data.data))),
      );

export const movePhotoEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(movePhoto),
    mergeMap(({ payload: { item, existingItem } }): Observable<Action> => {
      const { PhotoService, ReminderService, User } = services;
      const { type, newDate } = item;
      const isPlanned = type === CalendarItemType.ReminderPhoto;
      if (!isPlanned && newDate > getAPIFormattedDate()) {
        const { undableToAddTitle, unableToAddMessage } = strings.photos.dialog;
        return from([...takeBackMove(item), showInfo(undableToAddTitle, unableToAddMessage)]);
      }
      const id = Number(item.id);
      const userID = User.id(getState());
      const move$ = isPlanned ? ReminderService.set$(userID, id, newDate) : PhotoService.move$(id, newDate);
      const request = () =>
        existingItem ? concat(clearDay(services, userID, newDate, existingItem), move$).pipe(last()) : move$;
      return moveOnServer(item, request, services);
    }),
  );

export const deletePhotoEpic: Epic = (actions, { getState }, { PhotoService, ReminderService, User }) =>
  actions.pipe(
    ofType(deletePhoto),
    mergeMap(({ payload }) => {
      const id = Number(payload.id);
      const userID = User.id(getState());
      const isPlanned = payload.type === CalendarItemType.ReminderPhoto;
      return changeOnServer(
        (): Observable<unknown> =>
          isPlanned ? ReminderService.delete$(userID, id) : PhotoService.delete$(userID, [id]),
        errorDelete,
      );
    }),
  );

export const deletePhotoFromCalendarEpic: Epic = (actions, { getState }, { PhotoService, User }) =>
  actions.pipe(
    ofType(deleteTrackedPhotoCalendar),
    mergeMap(({ payload: { id } }) =>
      changeOnServer(
        () =>
          PhotoService.getAllbyId$(Number(id)).pipe(
            mergeMap(({ data }) => PhotoService.delete$(User.id(getState()), idsOf(data.photos))),
          ),
        errorDelete,
      ),
    ),
  );

export const schedulePhotoEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(schedulePhoto),
    mergeMap(({ payload: { dates } }) => {
      const { ReminderService, User } = services;
      const userID = User.id(getState());
      return addToDays(
        {
          dates,
          userID,
          isSame: ({ type }) => type === CalendarItemType.Photo || type === CalendarItemType.ReminderPhoto,
          add: (date) =>
            ReminderService.add$(userID, date, CalendarItemType.ReminderPhoto).pipe(map(({ data }) => data.id)),
          open: (id, date, type = CalendarItemType.ReminderPhoto) => openPhoto(id, date, type),
        },
        services,
      );
    }),
  );

export const photosEpics = combineEpics(
  schedulePhotoEpic,
  openSelectedPhoto,
  deletePhotoEpic,
  deletePhotoFromCalendarEpic,
  movePhotoEpic,
);
