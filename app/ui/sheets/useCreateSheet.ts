import { useEffect } from 'react';
import { useIsInFront } from '@/ui/screen/windows';
import type { SheetChannel } from '@/ui/sheets/createSheet';

const doNothing = () => undefined;

/**
 * Opens and closes a shared sheet when any code asks for it through `channel`. Every window has a copy of the sheet, and only
 * the copy in the front window opens. `onOpen` and `onClose` must stay the same between renders.
 */
export const useCreateSheet = <Data>(
  channel: SheetChannel<Data>,
  onOpen: (data: Data) => void,
  onClose: () => void = doNothing,
) => {
  const isInFront = useIsInFront();
  useEffect(
    () =>
      channel.listen((message) => {
        if (!message.open) onClose();
        else if (isInFront()) onOpen(message.data);
      }),
    [channel, onOpen, onClose, isInFront],
  );
};
