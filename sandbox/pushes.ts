import type { WebSocket } from 'ws';
import type { Push } from '@/platform/notifications/types';
import type { Business } from './business';

/** A device that has told the server its push token. */
export type Device = {
  userID: number;
  isAndroid: boolean;
  /** With which its app last registered: a change that it makes itself is no news to it. */
  authorization?: string;
};

/** What the server tells a user: `action` says what happened and what a press leads to. Without texts nobody sees it. */
export type Notice = {
  title?: string;
  body?: string;
  category?: string;
  action: { action: string; [more: string]: any };
};

/** An Android phone leaves it to the app to show messages, for the sake of their quick actions. */
const toPush = ({ title, body, category, action }: Notice, { isAndroid, userID }: Device): Push => {
  const data = { action: JSON.stringify({ ...action, userid: userID }) };
  if (!isAndroid || category !== 'message') return { title, body, category, data };
  return { data: { ...data, category, notification: JSON.stringify({ title, body }) } };
};

/** The phones' own way to their apps. The pages that pass as phones keep a line open for it. */
export class Pushes {
  private readonly lines = new Map<string, WebSocket>();

  constructor(private readonly business: Business) {}

  add(token: string, line: WebSocket) {
    this.lines.set(token, line);
    line.on('close', () => this.lines.get(token) === line && this.lines.delete(token));
  }

  /** Reaches every device of these users, but for the one that sent a request with this authorization. */
  send = (userIDs: number[], notice: Notice, spared?: string) => {
    for (const [token, device] of this.business.devices) {
      const isSpared = spared !== undefined && device.authorization === spared;
      if (userIDs.includes(device.userID) && !isSpared) this.deliver(token, toPush(notice, device));
    }
  };

  /** Gives a device another token, as phones do now and then. */
  renew = (token: string, renewed: string) => {
    const line = this.lines.get(token);
    if (line) this.lines.set(renewed, line);
    this.deliver(token, { token: renewed });
  };

  private deliver(token: string, message: object) {
    this.lines.get(token)?.send(JSON.stringify(message));
  }
}
