/*
 * Builds the header, dropdown and guide icons from Phosphor bodies when the module loads. Most go
 * through item, which adds the bold suffix and a margin and then calls outline, where the SVG is
 * put together. The bodies use currentColor, so the header can tint them.
 */
import type { Picture, PictureTable } from '../types';

/**
 * The annotation accepts any string as a key, so a misspelt name passes the type check and throws
 * at load, when body is read from undefined.
 */
const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/** An outline from the same set as the app's own icons, so that both fit into one header. */
const outline = (name: string, size: number, margin = 0, more = ''): Picture => {
  // The margin is counted in icon units and added on both sides. With 64 the box is "-64 -64 384
  // 384", so the icon takes 256 / 384 of the width, which is 24 of 36.
  const box = `${-margin} ${-margin} ${256 + 2 * margin} ${256 + 2 * margin}`;
  return {
    drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}">${icons[name].body}${more}</svg>`,
    size,
  };
};
/** A header item. It is 36 points wide, so that it is easy to press. The icon takes 24 of them. */
const item = (name: string, more?: string) => outline(`${name}-bold`, 36, 64, more);
/**
 * Drawn after the icon body and so on top of it, centred at 128, 120 in the 256 grid.
 */
const plus =
  '<path d="M128 88v64M96 120h64" stroke="currentColor" stroke-width="22" stroke-linecap="round" fill="none"/>';

const hint = (name: string) => outline(name, 20);
/**
 * Returns a bare group, not a whole picture, so that two icons can share one box. At scale 0.8,
 * the centre of an icon moved by 56 lands at 158.4 and one moved by -34 at 68.4, which sets them
 * side by side.
 */
const smaller = (name: string, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${icons[name].body}</g>`;

/**
 * Names given to item must leave out "-bold". The two entries that need another weight call
 * outline directly with the same 36 and 64, to line up with the rest.
 */
export default {
  navbar: {
    btnBack: item('x'),
    btnBackArrow: item('arrow-left'),
    btnEdit: item('pencil-simple'),
    btnEllipsisVert: item('dots-three-vertical'),
    btnAdd: item('plus'),
    btnSkype: item('chat-circle'),
    btnToday: item('calendar-dots'),
    graph: item('chart-line'),
    'graph-streak': item('fire'),
    icSave: item('check'),
    icNew: item('chat-centered-text'),
    icArchive: item('archive'),
    unarchived: item('box-arrow-up'),
    ic_search: item('magnifying-glass'),
    ic_addNote: item('file-plus'),
    ic_filter: item('funnel'),
    addComment: item('chat-centered', plus),
    icTimer: item('timer'),
    icTimerStop: item('stop-circle'),
    open: item('arrow-square-out'),
    openProfile: item('user-circle'),
    downArrow: item('caret-down'),
    info: item('info'),
    markAllRead: item('checks'),
    closeButtonDark: outline('x-circle-fill', 36, 64),
  },
  navbarItems: {
    btnRefresh: item('arrows-clockwise'),
    btnToday: item('calendar-dot'),
    btnMenu: item('list'),
    btnCompose: item('note-pencil'),
    'btn-notificaton': item('bell'),
    wallet: item('wallet'),
    qrCode: item('qr-code'),
    notificationBell: outline('bell', 36, 64),
  },
  headerDropdown: { icArrowDown: outline('caret-down-fill', 16) },
  guide: {
    'swipe-left': hint('hand-swipe-left'),
    'swipe-right': hint('hand-swipe-right'),
    'swipe-up-down': {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${smaller('hand-pointing', 56, 30, 0.8)}${smaller('arrows-vertical', -34, 28, 0.8)}</svg>`,
      size: 20,
    },
    press: hint('hand-tap'),
    info: hint('info'),
  },
} satisfies PictureTable;
