import * as Group from '@/common/group/selectors';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';

const { isTabFocusedInScreen } = selectors;
const isClientList = isTabFocusedInScreen('TrainerMain', 'Clients');
const isAppointments = isTabFocusedInScreen('TrainerMain', 'Appts');
const isAttachments = isTabFocusedInScreen('Profile', 'Attachments');

/* Hooks that tell whether the add button opens a short menu of its own for the current screen, instead of the main menu. */

export const useShowForClientList = () => {
  const isAllowed = useAppSelector(User.allowManagclient);
  return useNavigationListen(isClientList) && isAllowed;
};
export const useShowForAppointments = () => {
  const isAllowed = useAppSelector(Group.allowAppointmentAction);
  return useNavigationListen(isAppointments) && isAllowed;
};
export const useShowForAttachment = () => useNavigationListen(isAttachments);
