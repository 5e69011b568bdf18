import { type RefObject, useCallback, useEffect, useState } from 'react';
import type { SheetHandle } from '@/ui/sheets/base/types';
import type { SheetChannel } from '@/ui/sheets/createSheet';
import { useCreateSheet } from '@/ui/sheets/useCreateSheet';

/**
 * Binds a sheet that shows one record to its channel. The sheet draws nothing without `data`, and gives `clearData` to its
 * `SheetBase` as `onClose`.
 */
export const useSheetWithData = <Data extends object>(
  channel: SheetChannel<Data>,
  sheet: RefObject<SheetHandle | null>,
) => {
  const [data, setData] = useState<Data>();
  const clearData = useCallback(() => setData(undefined), []);

  const open = useCallback(
    (newData: Data) => {
      setData(newData);
      // Brings a sheet back that is closing, and would take the new data with it.
      sheet.current?.openSheet();
    },
    [sheet],
  );
  const close = useCallback(() => {
    // A sheet that was asked for a moment ago isn't drawn yet, and is not to appear any more.
    if (sheet.current) sheet.current.closeSheet();
    else clearData();
  }, [sheet, clearData]);
  useCreateSheet(channel, open, close);

  useEffect(() => {
    if (data) sheet.current?.openSheet();
  }, [data, sheet]);

  return { data, clearData };
};
