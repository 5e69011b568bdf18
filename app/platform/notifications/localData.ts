/*
 * Copies a notification's data and adds its sound and a `local` mark, which replace equal keys.
 */
import type { LocalNotification } from './types';

const DEFAULT_SOUND = 'default';

export const localData = ({ data, sound = DEFAULT_SOUND }: LocalNotification) => ({ ...data, sound, local: 1 });
