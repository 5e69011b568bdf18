/*
 * Supplies the pictures for video calls: round buttons, the list of audio outputs and plain icons.
 * `button` and `output` nest icons in a larger drawing, while the plain ones go to `draw`.
 */
import { draw } from '../phosphor';
import type { Picture, PictureTable } from '../types';

/**
 * Nesting an icon as its own SVG scales its grid of 256 without a transform. In `output` the icon
 * takes 8 to 32 and the arrow 38 to 52 of a width of 64, both centred in the height of 32.
 */
const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Replaces `currentColor` in the icons. The circle of a button has its colour written into the
 * drawing and so isn't affected.
 */
const WHITE = '#FFFFFF';
/** A button in a video call: a white icon on a circle. */
const button = (glyph: string, color: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><circle cx="30" cy="30" r="30" fill="${color}"/><svg x="16" y="16" width="28" height="28" viewBox="0 0 256 256">${icons[glyph].body}</svg></svg>`,
  size: 60,
  color: WHITE,
});
/**
 * For buttons whose device is on, and for switching the camera.
 */
const GREY = '#5B6470';
/**
 * For a muted microphone, a camera that is off, and ending the call.
 */
const RED = '#D9283C';

/** An audio output, with an arrow for the menu. */
const output = (glyph: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32"><svg x="8" y="4" width="24" height="24" viewBox="0 0 256 256">${icons[glyph].body}</svg><svg x="38" y="9" width="14" height="14" viewBox="0 0 256 256">${icons['caret-down-bold'].body}</svg></svg>`,
  size: [64, 32],
  color: WHITE,
});

/**
 * A key with a slash names a folder inside another. The spreads come after the buttons, so a
 * repeated name would replace the button without an error.
 */
export default {
  videoCall: {
    microphone: button('microphone-fill', GREY),
    muted: button('microphone-slash-fill', RED),
    camOn: button('video-camera-fill', GREY),
    camOff: button('video-camera-slash-fill', RED),
    switchCam: button('camera-rotate-fill', GREY),
    callEnd: button('phone-disconnect-fill', RED),
    ...draw({ 'checkmark-circle': 'check-circle', 'no-connection': 'wifi-slash' }, 64),
    ...draw({
      'muted-button': 'microphone-slash-fill',
      'mic-on': 'microphone-fill',
      'mic-off': 'microphone-slash-fill',
      speakers: 'speaker-high-fill',
      airPlay: 'airplay',
    }),
  },
  'videoCall/audioOutput': {
    Speaker: output('speaker-high-fill'),
    Earpiece: output('phone-fill'),
    Headphone: output('headphones-fill'),
    Bluetooth: output('bluetooth-bold'),
  },
  'videoCall/audioRouting': draw({
    speakers: 'speaker-high',
    earpiece: 'phone',
    headphones: 'headphones',
    bluetooth: 'bluetooth',
  }),
} satisfies PictureTable;
