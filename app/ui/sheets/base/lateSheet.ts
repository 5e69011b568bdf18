export { OpenSheet } from '@/ui/sheets/base/OpenSheet';

/** A phone has the app's whole code. */
export const fetchSheet: (() => Promise<unknown>) | undefined = undefined;
