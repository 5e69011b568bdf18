import { useEffect } from 'react';
import { useIsInFront } from '@/ui/screen/windows';
import type { SheetChannel } from '@/ui/sheets/createSheet';

const doNothing = () => undefined;

/**
 * Listens to a sheet's channel. Every window has such a sheet, and the one in the front window opens. Both functions must stay
 * the same between renders.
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
