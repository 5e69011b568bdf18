/*
 * Supplies the pictures of the loginSequence group: two glyphs, an empty phone and two round
 * portraits. The portraits share one template and differ only in the colours and hair paths passed
 * to it.
 */
import type { Picture, PictureTable } from '../types';

/**
 * SVG paints in document order, so back lies behind the shirt and face while hair covers the
 * forehead. Pass an empty string for back when no hair falls behind the head. Both fragments use
 * the coordinates of the 216 box, and the circle clips whatever sticks out, such as the shirt that
 * runs down to 222.
 */
const avatar = (wall: string, shirt: string, back: string, hair: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 216 216">
    <clipPath id="round"><circle cx="108" cy="108" r="108"/></clipPath>
    <g clip-path="url(#round)">
      <path d="M0 0h216v216H0z" fill="${wall}"/>
      ${back}
      <path d="M24 222q4-58 60-64h48q56 6 60 64z" fill="${shirt}"/>
      <path d="M86 126h44v34q-22 22-44 0z" fill="#E9B48C"/>
      <ellipse cx="108" cy="96" rx="40" ry="46" fill="#F6C9A0"/>
      <path d="M93 116q15 13 30 0" fill="none" stroke="#8A4B2D" stroke-width="4.5" stroke-linecap="round"/>
      <circle cx="93" cy="97" r="4.5" fill="#3A2418"/><circle cx="123" cy="97" r="4.5" fill="#3A2418"/>
      ${hair}
    </g></svg>`,
  size: 216,
});

/**
 * The white screen spans 20 to 240 across and 74 to 466 down.
 */
const phone = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 260 516">
  <rect x="1" y="1" width="258" height="514" rx="40" fill="#18222D"/>
  <rect x="5" y="5" width="250" height="506" rx="36" fill="none" stroke="#FFF" stroke-opacity=".14" stroke-width="2"/>
  <rect x="104" y="36" width="52" height="7" rx="3.5" fill="#FFF" opacity=".28"/>
  <circle cx="84" cy="39.500" r="5" fill="#FFF" opacity=".2"/>
  <path d="M20 74h220v392H20z" fill="#FFF"/></svg>`;

export default {
  loginSequence: {
    icPlay: { glyph: 'solid/play', size: 80, color: '#FFFFFF', on: { shape: 'circle', color: '#1F77D6' }, fill: 0.4 },
    icCalendar: 'regular/calendar',
    iphone: { drawing: phone, size: [260, 516] },
    profilePictureMale: avatar(
      '#CFE6FC',
      '#1F77D6',
      '',
      '<path d="M66 94q-8-56 42-56t42 56q-6-26-22-32-28 8-46 2-12 8-16 30z" fill="#4A2B1B"/>',
    ),
    profilePictureFemale: avatar(
      '#FFE1C5',
      '#F2635F',
      '<path d="M56 170V94a52 52 0 0 1 104 0v76z" fill="#7A3E20"/>',
      '<path d="M66 98q-6-60 42-60t42 60q-4-24-34-42-14 26-50 42z" fill="#7A3E20"/>',
    ),
  },
} satisfies PictureTable;
