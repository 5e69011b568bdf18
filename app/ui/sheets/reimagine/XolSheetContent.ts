/** The same in both looks. */
export { SheetContent as XolSheetContent } from '@/ui/sheets/base/SheetContent';
