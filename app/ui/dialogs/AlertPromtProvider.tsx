import { useEffect, useState } from 'react';
import { AlertEmitter, type AlertRequest, type PromptRequest } from '@/ui/dialogs/alertPrompt';
import { Dialog } from '@/ui/dialogs/Dialog';
import { Modal } from '@/ui/screen/Modal';

type Request = { id: number; request: AlertRequest | PromptRequest };

let lastId = 0;

/** Draws the dialogs that `alertPrompt` asks for, one after the other. */
export const AlertPromtProvider = () => {
  const [requests, setRequests] = useState<Request[]>([]);
  const [shown] = requests;

  useEffect(() => {
    const add = (request: Request['request']) => setRequests((all) => [...all, { id: ++lastId, request }]);
    const subscriptions = [
      AlertEmitter.addListener('alert', add),
      AlertEmitter.addListener('prompt', add),
      AlertEmitter.addListener('dismiss', () => setRequests((all) => all.slice(1))),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  const close = () => setRequests((all) => all.filter((request) => request !== shown));
  return (
    <Modal animationType="fade" transparent visible={!!shown}>
      {shown && <Dialog key={shown.id} request={shown.request} onClose={close} />}
    </Modal>
  );
};
