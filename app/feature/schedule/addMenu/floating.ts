import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { isMainTabName, selectors } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import {
  withoutTalkingHead,
  withoutTalkingHeadReimagine,
} from '@/feature/schedule/addMenu/components/routesWithoutTalkingHead';

/* The buttons that float over the lower corner of the screens, one above the other. */

/** The height of one floating button, in points. */
export const BUTTON = 72;
/** The gap below the lowest floating button, in points. */
export const GAP = 16;

const withoutAddButton = ['Messenger', 'More'];
const withDigitalPass = ['Home'];

/** Tells whether the user may see the add button. Basic members can add only appointments, if the business allows it. */
export const mayAdd = (state: RootState) => {
  if (!User.isBasicMember(state)) return true;
  switch (Group.getAppointmentSource(state)) {
    case AppointmentSource.xol:
      return !User.isTrainer(state) && Group.allowClientSelfbooking(state);
    case AppointmentSource.quillmoor:
      return User.isTrainer(state) ? Group.allowAppointmentAction(state) : Group.showClientSelfBookButton(state);
    default:
      return false;
  }
};

/** Tells whether to show the button of the membership pass: to club members who have a barcode, while the menu is closed. */
const hasDigitalPass = (state: RootState) =>
  User.isClient(state) &&
  Boolean(User.barcode(User.profile(state))) &&
  Group.hasClubAppAddOn(state) &&
  !state.menu.menuStack.length &&
  User.isXolClient(state);

/**
 * Tells which floating buttons a screen shows. `place` is the screen's name, for a tab together with the tab's name:
 * "Main/Calendar".
 */
export const floatingOver = (place: string, isRedesigned: boolean) => (state: RootState) => {
  const names = place.split('/');
  const withoutHead = isRedesigned ? withoutTalkingHeadReimagine : withoutTalkingHead;
  const isLite = Group.isLiteApp(state);
  const manages = User.allowManagclient(state);
  const plans = Group.allowAppointmentAction(state);
  return {
    addButton: selectors.addMenuAddButtonVisible(withoutAddButton, manages, plans, isLite)(names),
    chatHead: selectors.talkingHeadVisible(withoutHead, !User.isBasicMember(state), User.isTrainer(state))(names),
    qrCode: isRedesigned && hasDigitalPass(state) && selectors.qrCodeVisible(withDigitalPass)(names),
  };
};

/** Returns the total height of the floating buttons on a screen. Includes the add button only on the main tabs. */
export const floatingHeight =
  (place: string, isRedesigned: boolean, isHeadHidden: boolean) =>
  (state: RootState): number => {
    const { addButton, chatHead, qrCode } = floatingOver(place, isRedesigned)(state);
    const hasAddButton = addButton && isMainTabName(place.split('/')[0]) && mayAdd(state);
    const count = [hasAddButton, chatHead && !isHeadHidden && User.isClient(state), qrCode].filter(Boolean).length;
    return count && GAP + count * BUTTON;
  };
