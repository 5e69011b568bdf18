/** The same in both looks. */
export { SheetRow as XolSheetRow } from '@/ui/sheets/base/SheetRow';
