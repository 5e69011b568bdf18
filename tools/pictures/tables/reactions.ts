/*
 * Draws the message reactions from flat Fluent emoji, which bring their own colours. Only
 * addReaction is a line drawing in currentColor; its eyes are strokes 0.1 long that show as dots
 * thanks to the round caps.
 */
import type { Picture, PictureTable } from '../types';

const emoji: Record<string, { body: string }> = require('@iconify-json/fluent-emoji-flat/icons.json').icons;
/**
 * The box is 32 because that is the grid of this emoji set.
 */
const face = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${emoji[name].body}</svg>`,
  size: 36,
});

/** The reactions to messages, in their own colours. */
export default {
  reactions: {
    cheer: face('raising-hands'),
    highFive: face('raised-hand'),
    confetti: face('party-popper'),
    taunts: face('winking-face-with-tongue'),
    thumbsUp: face('thumbs-up'),
    thumbsDown: face('thumbs-down'),
    addReaction: {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16" fill="none" stroke="currentColor" stroke-width="1.3" stroke-linecap="round">
        <path d="M9.2 2.2A6 6 0 1 0 14 7"/><path d="M4.9 9.4c1.3 1.9 4 1.9 5.3 0M5.5 6.2v.1m4 -.1v.1M13 1v4M11 3h4"/></svg>`,
      size: 16,
    },
  },
} satisfies PictureTable;
