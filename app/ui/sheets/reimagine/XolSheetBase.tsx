import { colorTable } from '@/common/theme/colorTable';
import { SheetBase, type SheetBaseProps } from '@/ui/sheets/base/SheetBase';

export const XolSheetBase = (props: Omit<SheetBaseProps, 'backgroundColor'>) => (
  <SheetBase {...props} backgroundColor={colorTable.colors.white} />
);
