/** The same in both looks. */
export { SheetDivider as XolSheetDivider } from '@/ui/sheets/base/SheetDivider';
