/** A phone has the app's whole code. */
export { OpenSheet } from '@/ui/sheets/base/OpenSheet';
