/*
 * Turns a list of link names and Phosphor icons into pictures of one size and colour. The glyphs
 * object holds the data, and the export runs each pair through draw while keeping its key, so a
 * new picture needs one more line in glyphs.
 */
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Duotone icons carry a paler layer of the same shape, so this single colour still gives two
 * tones.
 */
const draw = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[name].body}</svg>`,
  size: 32,
  color: '#241F20',
});

/**
 * The keys are the names by which a picture is found, so renaming one breaks whatever refers to
 * it, while a value can change freely. Object.fromEntries reduces the keys to plain strings, so
 * the compiler will not notice a misspelled one.
 */
const glyphs = {
  apparel: 't-shirt-duotone',
  appreciation: 'hand-heart-duotone',
  bbq: 'campfire-duotone',
  camp: 'tent-duotone',
  cardioDance: 'person-simple-run-duotone',
  celebrateWin: 'trophy-duotone',
  certifications: 'certificate-duotone',
  challenge: 'flag-checkered-duotone',
  charity: 'heart-duotone',
  childcare: 'baby-carriage-duotone',
  children: 'baby-duotone',
  cinema: 'film-slate-duotone',
  classTimetable: 'calendar-dots-duotone',
  covid: 'virus-duotone',
  cuttingTape: 'scissors-duotone',
  default: 'link-duotone',
  eatLove: 'carrot-duotone',
  ebook: 'book-open-duotone',
  equipment_agilityLadder: 'ladder-duotone',
  equipment_barbell: 'barbell-duotone',
  facebook: 'facebook-logo-duotone',
  fundRaising: 'piggy-bank-duotone',
  globe: 'globe-duotone',
  greenInitiative: 'leaf-duotone',
  holidays: 'island-duotone',
  instagram: 'instagram-logo-duotone',
  intelivideo: 'monitor-play-duotone',
  music: 'music-notes-duotone',
  myAppAudio: 'headphones-duotone',
  myZone: 'heartbeat-duotone',
  neighborhood: 'house-line-duotone',
  noiseMaker: 'megaphone-duotone',
  parking: 'car-duotone',
  pdfFile: 'file-pdf-duotone',
  pickleball: 'racquet-duotone',
  pinata: 'confetti-duotone',
  rewardsYourself: 'gift-duotone',
  roomBooking: 'door-duotone',
  supplements: 'pill-duotone',
  swimmingPool: 'swimming-pool-duotone',
  television: 'television-duotone',
  twitter: 'x-logo-duotone',
};

/** The pictures that businesses can choose for their links. */
export default {
  customLinks: Object.fromEntries(Object.entries(glyphs).map(([name, glyph]) => [name, draw(glyph)])),
} satisfies PictureTable;
