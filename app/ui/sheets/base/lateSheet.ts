/** Only browsers load the code of the sheet later. Phones load the whole code of the app at the start. */
export { OpenSheet } from '@/ui/sheets/base/OpenSheet';
