import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { setClientContext } from '@/feature/people/clients/actions/session';
import {
  openGallery,
  openGalleryPhoto,
  openPhoto,
  refreshPhotoGallery,
  takePhoto,
} from '@/feature/progress/photos/actions';
import { GALLERY_STEP } from '@/feature/progress/photos/epics/load';
import { getDays } from '@/feature/progress/photos/selectors';
import { takePhotoKey } from '@/feature/progress/photos/uploadKey';

const slideUp = { type: TRANSITION_TYPES.SLIDE_VERTICAL };

const openPhotoEpic: Epic = (actions, { getState }, { QlUsage, User }) =>
  actions.pipe(
    ofType(openPhoto),
    mergeMap(({ payload }) => {
      const userID = payload.userID ?? User.id(getState());
      return [
        setClientContext(payload.userID),
        navigateTo(RouteNames.PhotoDialog, { ...payload, userID, transition: slideUp }),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.DIALOG_PHOTO_OPEN),
      ];
    }),
  );

const openGalleryEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openGallery),
    mergeMap(() => [
      navigateTo(RouteNames.PhotoList, { transition: slideUp }),
      inPlace(refreshPhotoGallery(GALLERY_STEP)),
    ]),
  );

const openGalleryPhotoEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openGalleryPhoto),
    map(({ payload }) =>
      navigateTo(RouteNames.PhotoDialog, { ...payload, userID: User.id(getState()), transition: slideUp }),
    ),
  );

/** Asks whether new photos may replace those that the day already has. */
export const askToReplace = (replace: () => void) => {
  const { replaceTitle, replaceMessage } = strings.photos;
  return showPromt(replaceTitle, replaceMessage, [
    { text: strings.dialogs.cancel, style: 'cancel' },
    { text: strings.dialogs.replace, onPress: replace },
  ]);
};

/**
 * Opens the screen for taking photos. If the day already has photos, asks first whether to replace them, because the user may
 * have forgotten them.
 */
const takePhotoEpic: Epic = (actions, { getState, dispatch }, { User }) =>
  actions.pipe(
    ofType(takePhoto),
    map(({ payload }) => {
      const userID = User.getClientContext(getState());
      const transition = { type: TRANSITION_TYPES.FADE, disableGesture: true };
      const key = takePhotoKey({ userID, date: payload.date });
      const open = (mayReplace?: boolean) =>
        navigateTo(RouteNames.TakePhoto, { ...payload, userID, mayReplace, transition }, key);
      const isTaken = getDays(getState(), userID).some(({ date }) => date === payload.date);
      return payload.pose || !isTaken ? open() : askToReplace(() => dispatch(open(true)));
    }),
  );

export const openEpics = combineEpics(openPhotoEpic, openGalleryEpic, openGalleryPhotoEpic, takePhotoEpic);
