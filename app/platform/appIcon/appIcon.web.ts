import { sandbox } from '@/platform/sandbox/sandbox';
import type { AppIcon } from './types';

/** A page has no icon on the phone's home screen. In the sandbox any name will do, so that the choice can be seen. */
export const appIcon: AppIcon = { isSupported: Boolean(sandbox), set: async () => undefined };
