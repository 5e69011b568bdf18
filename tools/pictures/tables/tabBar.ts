/*
 * Turns one map of tab names into pairs of Phosphor icons, an outline and a filled one, at size
 * 28.
 */
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

const icon = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[name].body}</svg>`,
  size: 28,
});

/**
 * Every value needs a "-fill" twin in the icon set, or loading this module throws.
 */
const glyphs = {
  home: 'house',
  dashboard: 'squares-four',
  calendar: 'calendar-blank',
  plans: 'barbell',
  goalsAndHabits: 'target',
  mealPlanner: 'fork-knife',
  more: 'dots-three-circle',
  overview: 'newspaper',
  clients: 'users',
  appointments: 'calendar-check',
  messenger: 'chat-circle-dots',
  profile: 'user-circle',
  summary: 'identification-card',
  members: 'users-three',
  files: 'paperclip',
  details: 'user-list',
  notes: 'note',
  consultation: 'clipboard-text',
  challenge: 'trophy',
  rules: 'list-checks',
};

/**
 * The entry home: 'house' yields home from 'house' and homeFocused from 'house-fill', so a new tab
 * needs just one line in glyphs.
 */
export default {
  /** Each tab's icon as an outline, and filled for the selected tab. */
  tabBar: Object.fromEntries(
    Object.entries(glyphs).flatMap(([name, glyph]) => [
      [name, icon(glyph)],
      [`${name}Focused`, icon(`${glyph}-fill`)],
    ]),
  ),
} satisfies PictureTable;
