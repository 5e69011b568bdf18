import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { launchImageLibrary, PHOTO_OPTIONS } from '@/platform/photoLibrary/photoLibrary';
import { type Next, STATUS } from '@/platform/photoLibrary/types';

/**
 * Opens the photo library and returns the selected photo. Shows an error if the photo can't be read, for example if it is
 * stored online and the phone is offline. If Android ends the app while the library is open, the action that `next` returns
 * handles the photo after the restart.
 */
export const choosePhoto = async (next?: Next) => {
  const picked = await launchImageLibrary(PHOTO_OPTIONS, next);
  if (picked.status === STATUS.ERROR) alert.show({ title: strings.dialogs.error, message: picked.message });
  return picked.data;
};
