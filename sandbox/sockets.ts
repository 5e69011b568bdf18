import type { WebSocket } from 'ws';
import type { Account } from './accounts';
import { Refusal } from './api';
import type { Business } from './business';
import type { Send } from './types';

/** An event from the app's socket, as a handler receives it. */
export type Said<Event = any> = {
  business: Business;
  account: Account;
  event: Event;
  send: Send;
};
/** The handlers of socket events, by type. */
export type SocketApi = Record<string, (said: Said) => void>;

/** The open sockets of the app. The server sends events through them. */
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
      // An empty message only keeps the connection open.
      if (!text) return;
      const event = JSON.parse(text);
      hear(event);
      try {
        this.api[event.type]?.({ business: this.business, account, event, send: this.send });
      } catch (error) {
        // Sockets have no error responses, so rejections are ignored.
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

  /** Closes all connections, like a lost network. */
  cut = () => {
    for (const socket of this.open.keys()) socket.terminate();
  };
}
