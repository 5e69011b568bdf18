/** On phones the whole code of the app is already there. */
export { OpenSheet } from '@/ui/sheets/base/OpenSheet';
