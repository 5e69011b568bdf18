import { type RefObject, useCallback, useEffect, useState } from 'react';
import type { SheetHandle } from '@/ui/sheets/base/types';
import type { SheetChannel } from '@/ui/sheets/createSheet';
import { useCreateSheet } from '@/ui/sheets/useCreateSheet';

/**
 * Lets any code open a shared sheet and pass it the `data` to show. `channel` comes from `createSheet`. While `data` is
 * `undefined`, the sheet must render nothing. Pass `clearData` to `SheetBase` as `onClose`.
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
      // Opens the sheet again if it is closing. Otherwise the end of the closing would remove the new data.
      sheet.current?.openSheet();
    },
    [sheet],
  );
  const close = useCallback(() => {
    // A sheet that was opened a moment ago may not be rendered yet. Then it is enough to remove its data.
    if (sheet.current) sheet.current.closeSheet();
    else clearData();
  }, [sheet, clearData]);
  useCreateSheet(channel, open, close);

  useEffect(() => {
    if (data) sheet.current?.openSheet();
  }, [data, sheet]);

  return { data, clearData };
};
