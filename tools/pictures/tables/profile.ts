/*
 * Builds the icons for profiles, connected apps, user tags and the switchInto group. Nearly all
 * come from one helper that wraps a Phosphor body; the fitbit entry is a pattern of dots computed
 * here.
 */
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Without a color the body's currentColor is left for other code to fill in. To set only the size,
 * pass undefined as the color, as close does. The margin is in icon units on each side: 64 widens
 * the box to 384, so at size 36 the icon takes 24.
 */
const icon = (name: string, color?: string, size = 24, margin = 0): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${-margin} ${-margin} ${256 + 2 * margin} ${256 + 2 * margin}">${icons[name].body}</svg>`,
  size,
  color,
});

const green = '#2E9E6B';
const orange = '#E58A1F';
const red = '#D12C47';
const grey = '#9AA4AF';

/** The dots of a tracker. They are larger towards the middle. */
const dots = [6, 12, 18]
  .flatMap((y) => [5, 10, 15, 20].map((x, index) => [x, y, index * 0.5 + (y === 12 ? 1 : 0.6)]))
  .map(([x, y, radius]) => `<circle cx="${x - 0.5}" cy="${y}" r="${radius}"/>`)
  .join('');

/**
 * The dots stand in three rows of four, at x from 4.5 to 19.5. The radius grows by 0.5 per column
 * from left to right, from 0.6 to 2.1 in the outer rows and from 1 to 2.5 in the middle row. The
 * largest dot ends at 22, still inside the box of 24.
 */
export default {
  profile: {
    call: icon('phone'),
    send: icon('paper-plane-tilt'),
    message: icon('chat-circle-text'),
    video: icon('video-camera'),
    oneWay: icon('arrow-right', orange),
    twoWay: icon('arrows-left-right', green),
    noMsg: icon('chat-circle-slash', grey),
    withSignIn: icon('device-mobile', green),
    noSignIn: icon('device-mobile-slash', red),
    lastSignIn: icon('sign-in'),
    latestMsg: icon('chat-circle-dots'),
    latestResponse: icon('arrow-bend-up-left'),
    pending: icon('hourglass-medium'),
    deactivated: icon('user-minus'),
    basic: icon('user'),
    coaching: icon('chalkboard-teacher'),
    totalWorkout: icon('barbell'),
    totalCardio: icon('person-simple-run'),
    location: icon('map-pin'),
    trainer: icon('user-circle'),
    union: icon('handshake'),
    clients: icon('users-three'),
    photoCamera: icon('camera-fill', '#FFFFFF', 21),
  },
  connectedApps: {
    fitbit: {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="currentColor">${dots}</svg>`,
      size: 24,
    },
    mfp: icon('fork-knife'),
    appleWatch: icon('watch'),
    withings: icon('heartbeat'),
  },
  userTag: {
    custom: icon('tag-fill', grey),
    orange: icon('tag-fill', orange),
    red: icon('tag-fill', red),
    star: icon('star-fill', '#F2B01E'),
  },
  switchInto: {
    close: icon('x-bold', undefined, 14),
    profile: icon('user-circle'),
    openProfile: icon('identification-card', undefined, 20),
    openMessage: icon('chat-circle-text', undefined, 20),
    /** As wide as the other header items, with the same space around the icon. */
    openSession: icon('user-switch-bold', undefined, 36, 64),
  },
} satisfies PictureTable;
