import { sandbox } from '@/platform/sandbox/sandbox';

/** The town that is drawn in a browser lies nowhere: nobody is to look for a real club in it. */
export const hasMap = (): boolean => sandbox !== undefined;
