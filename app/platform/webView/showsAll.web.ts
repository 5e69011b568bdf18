import { sandbox } from '@/platform/sandbox/sandbox';

/**
 * True if all web pages can be shown inside the app. In browsers, only the sandbox's pages can, because real sign-in pages
 * refuse to appear in a frame.
 */
export const showsAll = sandbox !== undefined;
