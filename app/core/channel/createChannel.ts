/**
 * Sends messages from any code to listeners. Without a listener, messages are kept until the first one is added: a notification
 * or the watch may send something while the app is still starting.
 */
export const createChannel = <Message>() => {
  const listeners = new Set<(message: Message) => void>();
  let unheard: Message[] = [];
  return {
    send(message: Message) {
      if (!listeners.size) unheard.push(message);
      for (const listener of [...listeners]) listener(message);
    },
    /** Returns a function that removes the listener. */
    listen(listener: (message: Message) => void) {
      listeners.add(listener);
      const missed = unheard;
      unheard = [];
      for (const message of missed) listener(message);
      return () => void listeners.delete(listener);
    },
  };
};

export type Channel<Message> = ReturnType<typeof createChannel<Message>>;
