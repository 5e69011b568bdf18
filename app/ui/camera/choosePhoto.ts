import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { launchImageLibrary, PHOTO_OPTIONS } from '@/platform/photoLibrary/photoLibrary';
import { type Next, STATUS } from '@/platform/photoLibrary/types';

/**
 * Has the user choose a photo, and tells them when it can't be read: an iPhone may have to fetch it first, and have no reception.
 * `next` is what follows should the app be ended meanwhile.
 */
export const choosePhoto = async (next?: Next) => {
  const picked = await launchImageLibrary(PHOTO_OPTIONS, next);
  if (picked.status === STATUS.ERROR) alert.show({ title: strings.dialogs.error, message: picked.message });
  return picked.data;
};
