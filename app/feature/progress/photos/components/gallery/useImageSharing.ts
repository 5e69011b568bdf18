import { type RefObject, useEffect, useState } from 'react';
import type { View } from 'react-native';
import { crashLogger } from '@/core/errors/crashLogger';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { composeMail } from '@/platform/mail/mail';
import { saveToLibrary } from '@/platform/photoLibrary/saveToLibrary';
import { captureView } from '@/platform/viewCapture/captureView';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';

type Job = { run: (path: string) => Promise<void>; error: string };

const save: Job = {
  run: async (path) => {
    await saveToLibrary(path);
    infoBlock.showSavedBlock();
  },
  error: strings.photos.errorSaveImage,
};
const email: Job = {
  run: (path) => composeMail({ subject: strings.photos.uploadHeaderTitle, attachments: [path] }),
  error: strings.photos.errorEmailImage,
};

/** Takes a picture of everything that a view shows, and saves it or sends it by e-mail. */
export const useImageSharing = (view: RefObject<View | null>) => {
  const [job, setJob] = useState<Job>();
  // Take the picture in an effect, because the view must first be rendered without its buttons.
  useEffect(() => {
    if (!job) return;
    captureView(view)
      .then(({ path }) => job.run(path))
      .catch((error) => {
        crashLogger.recordError(error);
        alert.show({ title: job.error });
      })
      .finally(() => setJob(undefined));
  }, [job, view]);

  const { PERMISSION_LIST, request } = devicePermissions;
  return {
    isCapturing: job !== undefined,
    saveImage: () => request(PERMISSION_LIST.WRITE_GALLERY, () => setJob(save)),
    emailImage: () => setJob(email),
  };
};
