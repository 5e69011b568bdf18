import { randomBytes } from 'node:crypto';
import type { WebSocket } from 'ws';

declare module './business' {
  interface Business {
    videoRooms: VideoRooms;
  }
}

type Guest = { sid: string; identity: string; socket: WebSocket };

const newID = (prefix: string) => prefix + randomBytes(8).toString('hex');

/** Where the calls of two and more browsers meet. It passes on what they need to find each other, and hears none of the rest. */
export class VideoRooms {
  private readonly rooms = new Map<string, { sid: string; guests: Guest[] }>();
  private readonly passes = new Map<string, { room: string; identity: string }>();

  /** The key with which a user gets into a room. */
  issue(room: string, userID: number) {
    const token = newID('VT');
    this.passes.set(token, { room, identity: String(userID) });
    return token;
  }

  /** Somebody has been in there. */
  hasOpened(room: string) {
    return this.rooms.has(room);
  }

  /** The users who are in the room right now. */
  peopleIn(room: string) {
    return this.rooms.get(room)?.guests.map(({ identity }) => Number(identity)) ?? [];
  }

  join(socket: WebSocket, token: string, name: string) {
    const pass = this.passes.get(token);
    if (pass?.room !== name) return socket.close(4001);
    const room = this.rooms.get(name) ?? { sid: newID('RM'), guests: [] };
    this.rooms.set(name, room);
    const participant = { sid: newID('PA'), identity: pass.identity };
    const tell = (guest: Guest, told: object) => guest.socket.send(JSON.stringify(told));
    const others = () => room.guests.filter(({ sid }) => sid !== participant.sid);
    // Whoever comes a second time takes the place of the first.
    for (const guest of room.guests) if (guest.identity === pass.identity) guest.socket.terminate();
    const me: Guest = { ...participant, socket };
    room.guests = [...room.guests.filter(({ identity }) => identity !== pass.identity), me];
    for (const guest of others()) tell(guest, { type: 'arrived', participant });
    tell(me, {
      type: 'joined',
      roomSid: room.sid,
      participants: others().map(({ sid, identity }) => ({ sid, identity })),
    });

    socket.on('message', (frame) => {
      const { to, signal } = JSON.parse(String(frame));
      const guest = room.guests.find(({ sid }) => sid === to);
      if (guest) tell(guest, { type: 'signal', participant, signal });
    });
    socket.on('close', () => {
      room.guests = others();
      for (const guest of room.guests) tell(guest, { type: 'left', participant });
    });
  }

  /** Breaks connections off, as a lost network does: everyone's, or one user's. */
  cut(userID?: number) {
    for (const { guests } of this.rooms.values()) {
      for (const { identity, socket } of guests) {
        if (userID === undefined || identity === String(userID)) socket.terminate();
      }
    }
  }
}
