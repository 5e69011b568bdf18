/*
 * Offers two ways to add clients: an empty profile form, or a list of the device's contacts. The
 * form opens at once, while the import goes through a permission request, the reading of the
 * contacts and a sort before its list opens. A full-screen loading flag in the store covers the
 * reading.
 */
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { sortContactByName } from '@/common/user/sortContactByName';
import { crashLogger } from '@/core/errors/crashLogger';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openContactList, updateLoadingByType } from '@/feature/people/clients/actions/clientList';
import { LOADINGTYPE } from '@/feature/people/clients/types/clientList';
import { AddMenu } from '@/feature/schedule/addMenu/components/itemMenu/AddMenu';
import { buildAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { contacts } from '@/platform/contacts/contacts';

const { green2, lightBlue } = colorTable.colors;
const { addNewClient, importContact } = strings.clientList.addMenu;
/**
 * Shared by both ways, so the form and the contact list open with the same transition.
 */
const type = TRANSITION_TYPES.SLIDE_HORIZONTAL;

/** The menu that adds clients to a trainer's client list. */
export const ClientListAddMenu = ({ closeMenu }: { closeMenu: () => void }) => {
  const dispatch = useDispatch();
  const clientTitle = useAppSelector(Group.getClientTitle);
  const trainerID = useAppSelector((state) => User.id(state));

  const addClient = () => {
    // The form starts with empty strings instead of undefined fields; only the trainer is filled
    // in.
    const profileDetail = { firstName: '', lastName: '', email: '', phone: '', trainerID };
    dispatch(navigateTo(RouteNames.AddClient, { profileDetail, transition: { type } }));
    closeMenu();
  };
  const setLoading = (isLoading: boolean) => dispatch(updateLoadingByType(LOADINGTYPE.FULL_SCREEN, isLoading));
  // Handed to the permission request as its callback, so the loading flag isn't set while the user
  // is still being asked.
  const readContacts = () => {
    setLoading(true);
    // The catch also receives errors thrown while sorting or opening the list. Since finally comes
    // last, the loading flag is cleared after a failure as well as after a success.
    contacts
      .getAll()
      .then((all) => dispatch(openContactList(sortContactByName(all, false), type)))
      .catch(crashLogger.recordError)
      .finally(() => setLoading(false));
  };
  const importContacts = () => {
    closeMenu();
    devicePermissions.request(devicePermissions.PERMISSION_LIST.CONTACTS, readContacts);
  };

  // Where contacts aren't supported, buildAddMenu drops the second item before it counts
  // positions. The first then starts 68 points below its place instead of 136.
  const menuItems = buildAddMenu([
    {
      name: addNewClient[clientTitle],
      icon: addMenuImages.addNewClient,
      circleColor: lightBlue,
      onPress: addClient,
    },
    {
      name: importContact,
      icon: addMenuImages.importContact,
      circleColor: green2,
      onPress: importContacts,
      hide: !contacts.isSupported,
    },
  ]);
  return <AddMenu menuItems={menuItems} />;
};
