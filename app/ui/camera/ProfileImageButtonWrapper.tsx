import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { choosePhoto } from '@/ui/camera/choosePhoto';
import { requestCameraPermission } from '@/ui/camera/requestCameraPermission';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

/** Opens the screen that crops a profile picture. Without `uri` the user takes a photo there first. */
export const openImageCropper = (id: number, uri?: string) =>
  navigateTo(RouteNames.ImageCropper, { id, uri, transition: { type: 'none' } });

type Props = {
  /** The user who the picture belongs to. */
  id: number;
  disabled?: boolean;
  children: ReactNode;
};

/** Makes a profile picture pressable. A press lets the user take or select a new picture. */
export const ProfileImageButtonWrapper = ({ id, disabled = false, children }: Props) => {
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();

  const takePhoto = () => requestCameraPermission(() => dispatch(openImageCropper(id)));
  const pickPhoto = async () => {
    const crop = ({ uri }: PickedFile) => openImageCropper(id, uri);
    const photo = await choosePhoto(crop);
    if (photo) dispatch(crop(photo));
  };
  const { takeAPhoto, pickFromLibrary } = strings.profile.moreMenu;
  const choose = buildActionSheet(
    [
      { option: takeAPhoto, action: takePhoto },
      { option: pickFromLibrary, action: pickPhoto },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  return (
    <Touchable accessibilityLabel={strings.profile.changePhoto} disabled={disabled} onPress={choose}>
      {children}
    </Touchable>
  );
};
