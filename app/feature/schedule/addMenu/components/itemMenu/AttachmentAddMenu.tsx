/*
 * Offers the camera, the files and the gallery as sources, and opens the file browser for the
 * client whose screen is shown. The client comes from the navigation parameters, not from the
 * props.
 */
import { useDispatch } from 'react-redux';
import { selectors, useNavigationListen } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { openFileBrowser } from '@/feature/people/attachments/actions';
import { FILE_SOURCE, type FileSource } from '@/feature/people/attachments/types';
import { AddMenu } from '@/feature/schedule/addMenu/components/itemMenu/AddMenu';
import { buildAddMenu } from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { addMenuImages } from '@/feature/schedule/addMenu/images';

const { blue2, green2, lightBlue, orange1 } = colorTable.colors;
const { camera, file, gallery } = strings.addMenu;

/** The menu that adds a file to a client, with one item for each source of files. */
export const AttachmentAddMenu = ({ closeMenu }: { closeMenu: () => void }) => {
  const dispatch = useDispatch();
  // Undefined while the current screen has no parameters or no `id` among them.
  const clientID: number | undefined = useNavigationListen(selectors.currentScreenParams)?.id;
  const add = (source: FileSource) => () => {
    // Runs before the check of the client, so the menu closes on a press even if there is no
    // client to add a file to.
    closeMenu();
    if (clientID) dispatch(openFileBrowser(clientID, source));
  };
  // Four items put the top one at position 4, so it starts 4 * 68 = 272 points below its place.
  // The nameless last item only closes the menu.
  const menuItems = buildAddMenu([
    { name: camera, icon: addMenuImages.camera, circleColor: lightBlue, onPress: add(FILE_SOURCE.CAMERA) },
    { name: file, icon: addMenuImages.file, circleColor: orange1, onPress: add(FILE_SOURCE.FILE) },
    { name: gallery, icon: addMenuImages.gallery, circleColor: green2, onPress: add(FILE_SOURCE.GALLERY) },
    {
      icon: addMenuImages.plusIcon,
      circleColor: blue2,
      onPress: closeMenu,
      iconStyle: { transform: [{ rotate: '45deg' }] },
    },
  ]);
  return <AddMenu menuItems={menuItems} />;
};
