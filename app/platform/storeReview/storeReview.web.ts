import { alert } from '@/platform/alert/alert';
import { sandbox } from '@/platform/sandbox/sandbox';

/** A page has no store. In the sandbox an alert stands in for the phone's card, so that all of the way can be seen. */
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
