import { alert } from '@/platform/alert/alert';
import { sandbox } from '@/platform/sandbox/sandbox';

/** Pages have no store. The sandbox shows an alert instead of the phone's dialog, so that the whole process can be tested. */
export const storeReview = {
  isAvailable: async () => Boolean(sandbox),
  request: () =>
    new Promise<void>((resolve) =>
      alert.show({
        title: 'Enjoying Quillmoor?',
        message: 'On a phone, its store asks for a rating here.',
        buttons: [{ text: 'Not Now', onPress: resolve }],
      }),
    ),
};
