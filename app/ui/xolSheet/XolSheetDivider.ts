/** The same in both looks. */
export { SheetDivider as XolSheetDivider } from '@/ui/sheet/SheetDivider';
