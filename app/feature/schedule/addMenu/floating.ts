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

/** What each of them takes, in points, and what lies below the lowest. */
export const BUTTON = 72;
export const GAP = 16;

const withoutAddButton = ['Messenger', 'More'];
const withDigitalPass = ['Home'];

/** Basic members add nothing but appointments, where the business lets them. */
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

/** A club member with a barcode gets to the membership pass at a tap, unless the menu is in the way. */
const hasDigitalPass = (state: RootState) =>
  User.isClient(state) &&
  Boolean(User.barcode(User.profile(state))) &&
  Group.hasClubAppAddOn(state) &&
  !state.menu.menuStack.length &&
  User.isXolClient(state);

/** Which of them are there over a screen, and over a tab where it holds some: "Main/Calendar". */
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

/** How high they stand together. The add button is on the main tabs alone. */
export const floatingHeight =
  (place: string, isRedesigned: boolean, isHeadHidden: boolean) =>
  (state: RootState): number => {
    const { addButton, chatHead, qrCode } = floatingOver(place, isRedesigned)(state);
    const hasAddButton = addButton && isMainTabName(place.split('/')[0]) && mayAdd(state);
    const count = [hasAddButton, chatHead && !isHeadHidden && User.isClient(state), qrCode].filter(Boolean).length;
    return count && GAP + count * BUTTON;
  };
