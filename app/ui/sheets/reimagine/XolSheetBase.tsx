/*
 * Wraps `SheetBase` with a fixed white background, which callers can't override: the type omits
 * the prop.
 */
import { colorTable } from '@/common/theme/colorTable';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import type { SheetBaseProps } from '@/ui/sheets/base/types';

export const XolSheetBase = (props: Omit<SheetBaseProps, 'backgroundColor'>) => (
  <SheetBase {...props} backgroundColor={colorTable.colors.white} />
);
