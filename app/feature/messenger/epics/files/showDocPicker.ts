/*
 * Opens the document picker, checks the size of what comes back and passes it on as media data.
 * `onPicked` is called at most once, and not at all when nothing was picked or the file is
 * refused.
 */
import { documentFilter, typeOfName } from '@/core/files/fileTypes';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import type { MediaData } from '@/feature/messenger/types';
import { alert } from '@/platform/alert/alert';

/** Lets the user pick a document to be sent, and refuses one that is too large. */
export const showDocPicker = async (onPicked: (mediaData: MediaData) => void) => {
  // Loaded on first use, so importing this module does not load the picker.
  const { pickDocument } = await import('@/platform/documentPicker/documentPicker');
  const picked = await pickDocument(documentFilter);
  if (!picked) return;
  const { uri, path, name: fileName, type = 'application/octet-stream', size = 0 } = picked;
  // The size is divided by 1000 before comparing, so 2,500,000 counts as 2500. A file exactly at
  // the limit passes.
  if (size / 1000 > appConstants.messengerMaxAttachmentFileSize)
    return alert.show({ title: strings.messenger.fileIsToBig });
  // A type known from the file name wins over the one the picker reported.
  onPicked({ fileName, fileType: typeOfName(fileName) ?? type, uri, path, width: 0, height: 0 });
};
