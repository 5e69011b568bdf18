import { crashReporter } from '@/platform/crashReporter/crashReporter';
import { appIcon } from './appIcon';

/** Shows the app under the icon of this name, or under its own. Calls back when the phone is done, whether it did or not. */
export const changeAppIcon = async (name: string | null, callback?: (hasChanged: boolean) => void) => {
  const hasChanged = await appIcon.set(name).then(
    () => true,
    (error) => {
      crashReporter.recordError(error);
      return false;
    },
  );
  callback?.(hasChanged);
};
