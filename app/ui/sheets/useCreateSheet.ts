import { useEffect } from 'react';
import { useIsInFront } from '@/ui/screen/windows';
import type { SheetChannel } from '@/ui/sheets/createSheet';

const doNothing = () => undefined;

/**
 * Listens to a sheet's channel. Every window has such a sheet, and the one in front opens it. Keep the two functions the
 * same from one drawing to the next.
 */
export const useCreateSheet = <Data>(
  channel: SheetChannel<Data>,
  onOpen: (data: Data) => void,
  onClose: () => void = doNothing,
) => {
  const isInFront = useIsInFront();
  useEffect(() => {
    const openInFront = (data: Data) => {
      if (isInFront()) onOpen(data);
    };
    const subscriptions = [channel.addListener('open', openInFront), channel.addListener('close', onClose)];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [channel, onOpen, onClose, isInFront]);
};
