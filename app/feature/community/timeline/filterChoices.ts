/*
 * Holds the options that the timeline's filters offer, as constant tables. Each option pairs the
 * name to show with the value that stands for it, so the wording can change without touching the
 * value.
 */
import { strings } from '@/core/strings/strings';
import { EVENT_ACTION } from '@/core/usage/types';

const names = strings.timeline.filterCategory;

/**
 * The options of the timeline's filter for clients: the trainer's own clients, those of all locations, or those of one
 * location.
 */
export const views = {
  trainer: { name: 'My clients only', value: 'trainer' },
  all: { name: 'All locations', value: 'all' },
  location: { name: 'By location', value: 'location' },
} as const;

/**
 * Only the forms category sets the usage action, so readers must expect undefined.
 */
type Category = { name: string; value: string; qlUsageEventsFilterAction?: string };
/**
 * Each key equals the value of its option, so a value can be used to look up its entry. The type
 * accepts any string as a key, but an unknown one gives undefined.
 */
export const categories: Record<string, Category> = {
  all: { name: names.all, value: 'all' },
  workouts: { name: names.workouts, value: 'workouts' },
  cardios: { name: names.cardios, value: 'cardios' },
  habits: { name: names.habits, value: 'habits' },
  goalsHit: { name: names.goalHit, value: 'goalsHit' },
  bodyStats: { name: names.bodyStats, value: 'bodyStats' },
  progressPhotos: { name: names.progressPhotos, value: 'progressPhotos' },
  payments: { name: names.payments, value: 'payments' },
  nutrition: { name: names.nutrition, value: 'nutrition' },
  customForms: {
    name: names.forms,
    value: 'customForms',
    qlUsageEventsFilterAction: EVENT_ACTION.TIMELINE_EVENT_FILTER_FORMS,
  },
  otherEvents: { name: names.otherEvents, value: 'otherEvents' },
};

export const workouts = {
  show: { name: 'Show missed workouts', value: true },
  hide: { name: 'Hide missed workouts', value: false },
} as const;

/**
 * null means no restriction: the epic leaves filter fields that are null out of the request,
 * whereas false would be sent.
 */
export const additional = {
  none: { name: 'None', value: null },
  comments: { name: 'Comments only', value: true },
} as const;
