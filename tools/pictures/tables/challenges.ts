/*
 * Builds the challenge icons from the Phosphor set, grey by default.
 */
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Colour comes before size, so an entry that changes the size must pass a colour too, as users
 * does with 14. An unknown name throws during loading.
 */
const icon = (name: string, color = '#5C6773', size = 24): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[name].body}</svg>`,
  size,
  color,
});

export default {
  challenges: {
    add: icon('plus-circle'),
    participants: icon('users-three'),
    leaveChallenge: icon('sign-out'),
    addParticipant: icon('user-plus'),
    question: icon('question', '#8A94A0', 20),
    users: icon('users', '#8A94A0', 14),
    finishFlag: icon('flag-checkered'),
    tag: icon('tag-fill'),
  },
} satisfies PictureTable;
