import { randomBytes } from 'node:crypto';
import type { WebSocket } from 'ws';

declare module './business' {
  interface Business {
    videoRooms: VideoRooms;
  }
}

type Guest = { sid: string; identity: string; socket: WebSocket };

const newID = (prefix: string) => prefix + randomBytes(8).toString('hex');

/**
 * The rooms for video calls. The server only forwards the messages with which the browsers connect to each other. Video and
 * sound go directly between them.
 */
export class VideoRooms {
  private readonly rooms = new Map<string, { sid: string; guests: Guest[] }>();
  private readonly passes = new Map<string, { room: string; identity: string }>();

  /** Returns a token with which the user can enter a room. */
  issue(room: string, userID: number) {
    const token = newID('VT');
    this.passes.set(token, { room, identity: String(userID) });
    return token;
  }

  /** True if a user has already entered the room. */
  hasOpened(room: string) {
    return this.rooms.has(room);
  }

  /** Returns the users who are currently in the room. */
  peopleIn(room: string) {
    return this.rooms.get(room)?.guests.map(({ identity }) => Number(identity)) ?? [];
  }

  join(socket: WebSocket, token: string, name: string) {
    const pass = this.passes.get(token);
    if (pass?.room !== name) return socket.close(4001);
    const room = this.rooms.get(name) ?? { sid: newID('RM'), guests: [] };
    this.rooms.set(name, room);
    const participant = { sid: newID('PA'), identity: pass.identity };
    const sendTo = (guest: Guest, message: object) => guest.socket.send(JSON.stringify(message));
    const others = () => room.guests.filter(({ sid }) => sid !== participant.sid);
    // If the same user enters again, the old connection is closed.
    for (const guest of room.guests) if (guest.identity === pass.identity) guest.socket.terminate();
    const me: Guest = { ...participant, socket };
    room.guests = [...room.guests.filter(({ identity }) => identity !== pass.identity), me];
    for (const guest of others()) sendTo(guest, { type: 'arrived', participant });
    sendTo(me, {
      type: 'joined',
      roomSid: room.sid,
      participants: others().map(({ sid, identity }) => ({ sid, identity })),
    });

    socket.on('message', (frame) => {
      const { to, signal } = JSON.parse(String(frame));
      const guest = room.guests.find(({ sid }) => sid === to);
      if (guest) sendTo(guest, { type: 'signal', participant, signal });
    });
    socket.on('close', () => {
      room.guests = others();
      for (const guest of room.guests) sendTo(guest, { type: 'left', participant });
    });
  }

  /** Closes the connections of all users, or of one user, like a lost network. */
  cut(userID?: number) {
    for (const { guests } of this.rooms.values()) {
      for (const { identity, socket } of guests) {
        if (userID === undefined || identity === String(userID)) socket.terminate();
      }
    }
  }
}
