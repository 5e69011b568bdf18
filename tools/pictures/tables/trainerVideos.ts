/*
 * Supplies the pictures for trainer videos, upload states and custom forms. Pairs of names go to
 * `scene`, and two icons are described by glyph. The phones are drawn here from shapes, with
 * `line` for the bars of text and `svg` for the frame.
 */
import { scene } from '../scene';
import type { Picture, PictureTable } from '../types';

/**
 * The view box equals the size, so one unit in `content` is one layout point. Later shapes cover
 * earlier ones, so a background must come first.
 */
const svg = (width: number, height: number, content: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`,
  size: [width, height],
});
/**
 * A bar that stands for text. Its corner radius is half its height, which rounds the ends fully.
 * `x` is the left edge, so a centred bar needs working out: 110 with a width of 100 has its middle
 * at 160, half of the profile phone's 320.
 */
const line = (x: number, y: number, width: number, color = '#DCE3EA') =>
  `<rect x="${x}" y="${y}" width="${width}" height="8" rx="4" fill="${color}"/>`;

/** The phones in which trainers preview their videos. The place for the video is empty. */
export default {
  trainerVideos: {
    welcome: scene('waving-hand', 'movie-camera'),
    profile: scene('movie-camera', 'glowing-star'),
    welcomePhone: svg(
      250,
      480,
      `<rect x="1" y="1" width="248" height="478" rx="34" fill="#1E2833"/>
       <rect x="1" y="1" width="248" height="478" rx="34" fill="none" stroke="#4A5763" stroke-width="2"/>
       <rect x="13" y="14" width="224" height="452" rx="22" fill="#2F3A45"/>
       <rect x="95" y="24" width="60" height="14" rx="7" fill="#11181F"/>
       <rect x="85" y="454" width="80" height="4" rx="2" fill="#8B98A5"/>`,
    ),
    profilePhone: svg(
      320,
      428,
      `<path d="M1 428V36Q1 1 36 1h248q35 0 35 35v392z" fill="#FFFFFF" stroke="#C3CCD5" stroke-width="2"/>
       <path d="M2 120V36Q2 2 36 2h248q34 0 34 34v84z" fill="#0F70D7"/>
       <rect x="125" y="12" width="70" height="14" rx="7" fill="#0B4F99"/>
       <circle cx="160" cy="112" r="41" fill="#FFFFFF"/><circle cx="160" cy="112" r="37" fill="#CFE3F4"/>
       <path d="M133 137q5-22 27-22t27 22a37 37 0 0 1-54 0z" fill="#1F77D6"/><circle cx="160" cy="100" r="13" fill="#1F77D6"/>
       ${line(110, 164, 100, '#9AA4AF')}${line(130, 180, 60)}
       ${line(24, 378, 272)}${line(24, 396, 240)}${line(24, 414, 180)}`,
    ),
  },
  uploader: {
    ic_canceldown: { glyph: 'solid/circle-xmark', size: 20, color: '#8B98A5' },
    ic_msgfailed: { glyph: 'solid/circle-exclamation', size: 20, color: '#D12C47' },
  },
  customForm: {
    scheduled: scene('clipboard', 'alarm-clock'),
    completed: scene('clipboard', 'check-mark-button'),
  },
} satisfies PictureTable;
