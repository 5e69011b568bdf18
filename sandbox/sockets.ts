import type { WebSocket } from 'ws';
import type { Account } from './accounts';
import { Refusal } from './api';
import type { Business } from './business';
import type { Send } from './types';

/** What the app says on its socket, as a handler sees it. */
export type Said<Event = any> = {
  business: Business;
  account: Account;
  event: Event;
  send: Send;
};
/** By the event's type, what the server does with it. */
export type SocketApi = Record<string, (said: Said) => void>;

/** The app's open sockets, over which the server tells at once what happens. */
export class Sockets {
  private readonly open = new Map<WebSocket, { account: Account; authorization: string }>();

  constructor(
    private readonly business: Business,
    private readonly api: SocketApi,
  ) {}

  get count() {
    return this.open.size;
  }

  add(socket: WebSocket, account: Account, accessToken: string, hear: (event: any) => void) {
    this.open.set(socket, { account, authorization: `Bearer ${accessToken}` });
    socket.on('close', () => this.open.delete(socket));
    socket.on('message', (frame) => {
      const text = String(frame);
      // An empty frame only keeps the line open.
      if (!text) return;
      const event = JSON.parse(text);
      hear(event);
      try {
        this.api[event.type]?.({ business: this.business, account, event, send: this.send });
      } catch (error) {
        // Nobody is told on a socket that something was refused.
        if (!(error instanceof Refusal)) throw error;
      }
    });
  }

  send: Send = (userIDs, event, spared) => {
    const reached = [...this.open].filter(
      ([, { account, authorization }]) => userIDs.includes(account.id) && authorization !== spared,
    );
    for (const [socket] of reached) socket.send(JSON.stringify(event));
    return userIDs.filter((id) => !reached.some(([, { account }]) => account.id === id));
  };

  /** Breaks every connection off, as a lost network does. */
  cut = () => {
    for (const socket of this.open.keys()) socket.terminate();
  };
}
