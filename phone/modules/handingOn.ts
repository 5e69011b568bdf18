import { isIOS } from '../engine/world';
import { resolving } from './anything';

/* A text that the app hands on: to the clipboard, or to another app, which takes it unseen. */

export const clipboard = {
  setStringAsync: (text: string) =>
    navigator.clipboard.writeText(text).then(
      () => true,
      () => false,
    ),
};

type Tell = (isDone: boolean) => void;
export const sharing = isIOS
  ? {
      ActionSheetManager: {
        showShareActionSheetWithOptions: (_text: object, _fail: unknown, tell: Tell) => tell(true),
      },
    }
  : { ShareModule: { share: resolving({ action: 'sharedAction' }) } };
