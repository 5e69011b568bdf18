/** Phones load the whole code of the app at the start. So the sheet needn't be loaded later, as in browsers. */
export { OpenSheet } from '@/ui/sheets/base/OpenSheet';
