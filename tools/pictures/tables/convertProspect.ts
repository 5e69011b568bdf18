/*
 * Pairs a ticket scene for completion with a backdrop for the confirmation.
 */
import { backdrop, scene } from '../scene';
import type { PictureTable } from '../types';

export default {
  convertProspect: {
    convertCompleted: scene('ticket', 'party-popper'),
    confirmationBg: backdrop('person-cartwheeling'),
  },
} satisfies PictureTable;
