import { sandbox } from '@/platform/sandbox/sandbox';

/** True only in the sandbox. The map in browsers shows an invented town, where no user should look for a real club. */
export const hasMap = (): boolean => sandbox !== undefined;
