import { useEffect } from 'react';
import type { SheetChannel } from '@/ui/sheets/createSheet';

/** Listens to a sheet's channel. Keep the two functions the same from one drawing to the next. */
export const useCreateSheet = <Data>(
  channel: SheetChannel<Data>,
  onOpen: (data: Data) => void,
  onClose: () => void,
) => {
  useEffect(() => {
    const subscriptions = [channel.addListener('open', onOpen), channel.addListener('close', onClose)];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [channel, onOpen, onClose]);
};
