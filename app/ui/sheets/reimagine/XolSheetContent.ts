/** Both looks use the same component. */
export { SheetContent as XolSheetContent } from '@/ui/sheets/base/SheetContent';
