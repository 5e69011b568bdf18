import { documentFilter, isImage, typeOfName } from '@/core/files/fileTypes';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { photoMedia } from '@/feature/community/messenger/takenMedia';
import type { MediaData } from '@/feature/community/messenger/types';
import { alert } from '@/platform/alert/alert';
import { openPhoto } from '@/platform/camera/keepPhoto';
import { pickDocument } from '@/platform/documentPicker/documentPicker';

/** Lets the user select a document to send. Shows an error if it is too large. A picture is sent as a photo. */
export const showDocPicker = async (onPicked: (mediaData: MediaData) => void) => {
  const picked = await pickDocument(documentFilter);
  if (!picked) return;
  const { uri, path, name, type = 'application/octet-stream', size } = picked;
  if (size / 1000 > appConstants.messengerMaxAttachmentFileSize) {
    return alert.show({ title: strings.messenger.fileIsToBig });
  }
  const fileType = typeOfName(name) ?? type;
  onPicked(
    isImage(fileType)
      ? photoMedia({ ...(await openPhoto(path)), filename: name })
      : { fileName: name, fileType, uri, path, width: 0, height: 0 },
  );
};
