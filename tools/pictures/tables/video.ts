/*
 * Supplies the pictures for playing, uploading and sending videos, and for the messenger. Plain
 * icons go through `outline`. Drawings with several shapes go through `svg`, either directly or by
 * way of `youTube` and `missing`, and `triangle` makes the play sign for both kinds of play
 * button.
 */
import { scene } from '../scene';
import type { Picture, PictureTable } from '../types';

/**
 * The bodies are drawn on a grid of 256 by 256 and coloured with `currentColor`. `missing` scales
 * them by height / 512, so the icon fills half the height: at 320 by 180 it is 90 high and starts
 * at 115, 45. It puts in its own grey, because the result of `svg` carries no colour.
 */
const outlines: Record<string, { body: string }> = require('@iconify-json/ph/icons.json').icons;
/**
 * Without a colour, the choice is left to the component that shows the icon. An unknown name
 * throws while the table loads.
 */
const outline = (name: string, size = 24, color?: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${outlines[name].body}</svg>`,
  size,
  color,
});

/**
 * The path is about 10 units high, so `size` is roughly the height of the triangle. `x` and `y`
 * aren't the middle of its box: it reaches about 2.6 units to the left of them and 6 to the right,
 * which puts its visual weight near that point.
 */
const triangle = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size / 10})" d="M-2.6-4.6a.7.7 0 0 1 1-.6l7.6 4.6a.7.7 0 0 1 0 1.2l-7.6 4.6a.7.7 0 0 1-1-.6z" fill="#FFF"/>`;
/**
 * Size and view box are the same, so coordinates in `content` are layout points, and whatever lies
 * outside the box is cut off.
 */
const svg = (width: number, height: number, content: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`,
  size: [width, height],
});
/**
 * The corners and the triangle are derived from the height, so the sign keeps its look at both
 * sizes. At 74 by 52 the corner radius is 13 and the triangle is about 24 high, at 35.44, 26. The
 * small shift to the left balances its point.
 */
const youTube = (width: number, height: number) =>
  svg(
    width,
    height,
    `<rect width="${width}" height="${height}" rx="${height / 4}" fill="#F03"/>${triangle(width / 2 - height * 0.03, height / 2, height * 0.46)}`,
  );

/** A placeholder for a missing picture: a light icon on an even lighter background. */
const missing = (name: string, width: number, height: number) =>
  svg(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="#EEF1F4"/>
     <g transform="translate(${width / 2 - height / 4} ${height / 4}) scale(${height / 512})">${outlines[name].body.replaceAll('currentColor', '#B5BFC9')}</g>`,
  );

/**
 * Must match the 180 by 106 of `groupVideo`. Each row holds the middle of a head, the shirt and
 * the skin. The shoulders rise from the bottom edge to 24 below that middle: for 58 they are 24
 * high and peak at 82, which leaves a gap of 9 under the head. The plus signs are for TypeScript,
 * which sees strings or numbers in each row. The person in the middle comes last to stand in front
 * of the others.
 */
const people = `
  <rect width="180" height="106" rx="8" fill="#163D73"/><circle cx="90" cy="120" r="84" fill="#1F77D6" opacity=".45"/>
  ${[
    [46, 58, '#FFB562', '#F2C6A4'],
    [134, 58, '#45C987', '#A8693F'],
    [90, 50, '#FFCA10', '#E3AC84'],
  ]
    .map(
      ([x, y, shirt, skin]) =>
        `<path d="M${+x - 27} 106q0-${82 - +y} 27-${82 - +y}t27 ${82 - +y}z" fill="${shirt}"/><circle cx="${x}" cy="${y}" r="15" fill="${skin}"/>`,
    )
    .join('')}`;

/**
 * The outer keys are folders and the inner ones file names, so they have to stay exactly as the
 * app refers to them, whatever their spelling.
 */
export default {
  videoInline: {
    icPlay: svg(
      64,
      64,
      `<circle cx="32" cy="32" r="31" fill="#000" opacity=".5"/><circle cx="32" cy="32" r="29" fill="none" stroke="#FFF" stroke-width="3"/>${triangle(31, 32, 26)}`,
    ),
    'playVideo-youTube': youTube(74, 52),
    icFullScreen: outline('corners-out', 24, '#FFFFFF'),
    nullImage: missing('barbell', 320, 180),
  },
  playFullVideoBtn: { yoytube: youTube(20, 14), play: svg(16, 16, triangle(7, 8, 13)) },

  messenger: {
    star: outline('star'),
    outlinedThumbsUp: outline('thumbs-up'),
    filledThumbsUp: outline('thumbs-up-fill'),
    sendMessage: outline('paper-plane-right-fill'),
    'photo-camera': outline('camera'),
    gallery: outline('image'),
    attach: outline('paperclip'),
    mention: outline('at'),
    everyone: outline('users-three'),
    wod: outline('barbell'),
    productShare: outline('shopping-bag'),
    retry: outline('arrow-clockwise', 48),
    'nullImage-product': missing('package', 160, 160),
    download: outline('download-simple'),
    arrowDown: outline('arrow-down'),
    groupVideo: svg(180, 106, people),
    magicWand: outline('magic-wand'),
    appointmentShare: outline('calendar-plus'),
    addCircle: outline('plus-circle'),
    microphone: outline('microphone'),
    unlocked: outline('lock-open'),
    locked: outline('lock'),
    lockPointer: outline('caret-up'),
    delete: outline('trash'),
    play: outline('play-fill'),
    pause: outline('pause-fill'),
    stop: outline('stop-fill'),
    repeat: outline('repeat'),
  },

  processingVideo: {
    icUploading: scene('clapper-board', 'up-arrow'),
    icFailed: scene('clapper-board', 'warning'),
  },
  workoutVideo: {
    queued: outline('hourglass-medium', 32),
    play: outline('play-fill', 56),
    pause: outline('pause-fill', 56),
    skipBack: outline('arrow-counter-clockwise', 48),
    skipAhead: outline('arrow-clockwise', 48),
    stop: outline('stop-fill', 20),
    flag: outline('flag-checkered-fill', 72),
    closeCaptionOff: outline('closed-captioning', 28),
    closeCaptionOn: outline('closed-captioning-fill', 28),
  },
  uploadProgress: { icUploadingCopy: scene('outbox-tray', 'warning'), cancel: outline('x') },
  StreamVideoButton: {
    castButton: outline('screencast', 26),
    chromecast: outline('television'),
    airPlay: outline('airplay'),
  },
} satisfies PictureTable;
