import { crashReporter } from '@/platform/crashReporter/crashReporter';
import { appIcon } from './appIcon';

/**
 * Changes the app's icon; `null` restores the original one. Calls `callback` when the phone has finished, also if the change
 * has failed.
 */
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
