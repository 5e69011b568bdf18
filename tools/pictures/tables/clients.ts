/*
 * Builds the client list's icons from the Phosphor set.
 */
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Gives a grey icon of size 24 unless told otherwise: alert changes the colour alone, and seen
 * changes both to get a lighter icon of size 14.
 */
const icon = (name: string, color = '#5C6773', size = 24): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[name].body}</svg>`,
  size,
  color,
});

export default {
  clients: {
    seen: icon('eye', '#8A94A0', 14),
    addFilter: icon('plus-circle'),
    alert: icon('warning-circle-fill', '#D9822B'),
    challengeID: icon('trophy'),
    group: icon('users-three'),
    location: icon('map-pin'),
    program: icon('clipboard-text'),
    purchase: icon('shopping-bag'),
    role: icon('identification-badge'),
    sharedProgram: icon('share-network'),
    tag: icon('tag'),
    trainer: icon('user-circle'),
  },
} satisfies PictureTable;
