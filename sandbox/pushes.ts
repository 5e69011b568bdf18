import type { WebSocket } from 'ws';
import type { Push } from '@/platform/notifications/types';
import type { Business } from './business';

/** A device that has registered its push token. */
export type Device = {
  userID: number;
  isAndroid: boolean;
  /** The authorization header of the registration. It identifies the device, so that it gets no pushes for its own changes. */
  authorization?: string;
};

/**
 * A push message. `action` contains the event and decides what a press opens. Without `title` and `body`, the push is silent.
 */
export type Notice = {
  title?: string;
  body?: string;
  category?: string;
  action: { action: string; [more: string]: any };
};

/**
 * On Android, the app shows message notifications itself, so that they can have quick actions. So the texts are part of the
 * data.
 */
const toPush = ({ title, body, category, action }: Notice, { isAndroid, userID }: Device): Push => {
  const data = { action: JSON.stringify({ ...action, userid: userID }) };
  if (!isAndroid || category !== 'message') return { title, body, category, data };
  return { data: { ...data, category, notification: JSON.stringify({ title, body }) } };
};

/** Delivers pushes. Pages that simulate phones receive them through a WebSocket. */
export class Pushes {
  private readonly lines = new Map<string, WebSocket>();

  constructor(private readonly business: Business) {}

  add(token: string, line: WebSocket) {
    this.lines.set(token, line);
    line.on('close', () => this.lines.get(token) === line && this.lines.delete(token));
  }

  /** Sends a push to all devices of these users, except the one with the authorization header `spared`. */
  send = (userIDs: number[], notice: Notice, spared?: string) => {
    for (const [token, device] of this.business.devices) {
      const isSpared = spared !== undefined && device.authorization === spared;
      if (userIDs.includes(device.userID) && !isSpared) this.deliver(token, toPush(notice, device));
    }
  };

  /** Gives a device a new token, as phones sometimes do. */
  renew = (token: string, renewed: string) => {
    const line = this.lines.get(token);
    if (line) this.lines.set(renewed, line);
    this.deliver(token, { token: renewed });
  };

  private deliver(token: string, message: object) {
    this.lines.get(token)?.send(JSON.stringify(message));
  }
}
