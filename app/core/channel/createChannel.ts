/**
 * Leads from any code to whoever answers for it. What nobody has heard yet waits for the first who listens: a notification
 * or the watch may speak to an app that is still starting.
 */
export const createChannel = <Message>() => {
  const listeners = new Set<(message: Message) => void>();
  let unheard: Message[] = [];
  return {
    tell(message: Message) {
      if (!listeners.size) unheard.push(message);
      for (const listener of [...listeners]) listener(message);
    },
    /** Returns the function that ends it. */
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
