import { useEffect, useState } from 'react';
import { AlertEmitter, type AlertRequest, type PromptRequest } from '@/ui/dialogs/alertPrompt';
import { Dialog } from '@/ui/dialogs/Dialog';
import { DialogWindow } from '@/ui/screen/Modal';
import { useIsInFront } from '@/ui/screen/windows';

type Request = { id: number; request: AlertRequest | PromptRequest };

let lastId = 0;

/** Shows the dialogs that `alertPrompt` requests, one after the other. */
export const AlertPromtProvider = () => {
  const [requests, setRequests] = useState<Request[]>([]);
  const [shown] = requests;
  const isInFront = useIsInFront();

  useEffect(() => {
    const add = (request: Request['request']) => {
      if (isInFront()) setRequests((all) => [...all, { id: ++lastId, request }]);
    };
    const subscriptions = [
      AlertEmitter.addListener('alert', add),
      AlertEmitter.addListener('prompt', add),
      AlertEmitter.addListener('dismiss', () => setRequests((all) => all.slice(1))),
      AlertEmitter.addListener('dismissAll', () => setRequests([])),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [isInFront]);

  const close = () => setRequests((all) => all.filter((request) => request !== shown));
  return (
    <DialogWindow animationType="fade" transparent visible={!!shown}>
      {shown && <Dialog key={shown.id} request={shown.request} onClose={close} />}
    </DialogWindow>
  );
};
