import { type RefObject, useCallback, useEffect, useState } from 'react';
import type { SheetHandle } from '@/ui/sheets/base/types';
import type { SheetChannel } from '@/ui/sheets/createSheet';
import { useCreateSheet } from '@/ui/sheets/useCreateSheet';

/**
 * Connects a sheet that shows one record to its channel. Without `data` the sheet must render nothing. Pass `clearData` to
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
      // If the sheet is closing, this opens it again. Otherwise the end of the closing would remove the new data.
      sheet.current?.openSheet();
    },
    [sheet],
  );
  const close = useCallback(() => {
    // A sheet that was opened a moment ago isn't rendered yet, and must not appear any more.
    if (sheet.current) sheet.current.closeSheet();
    else clearData();
  }, [sheet, clearData]);
  useCreateSheet(channel, open, close);

  useEffect(() => {
    if (data) sheet.current?.openSheet();
  }, [data, sheet]);

  return { data, clearData };
};
