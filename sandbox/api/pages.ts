/*
 * Supplies simple stand-alone pages for the help, feedback and sign-up paths, so that links to
 * them open something inside the sandbox. Each key is a path and each value is what page builds
 * from a title and some HTML. Nearly all of them share one paragraph as their body.
 */
import type { Api } from '../api';
import { page } from '../page';

/**
 * Must stay above pagesApi, whose entries read it as soon as the module loads.
 */
const elsewhere = '<p>Outside the sandbox, this page belongs to the web site.</p>';

/**
 * The page calls run once, while this object is being built. Keys are complete paths, so
 * 'trainers/ideas' and 'ideas/trainers' are separate pages, and the empty key is the page for an
 * empty path.
 */
export const pagesApi: Api = {
  'sign-up': page(
    'Grow your business with Quillmoor',
    `<p>Plan workouts, meals and habits for your clients, and see how they get on, from one app.</p>${elsewhere}`,
  ),
  '': page('Help', elsewhere),
  help: page('Help for club members', elsewhere),
  'clients/faq': page('Questions that clients ask', elsewhere),
  'known-issues': page('What we are mending', elsewhere),
  'requests/missing-food': page('A food is missing', elsewhere),
  'articles/how-daily-energy-is-calculated': page('How your daily energy is calculated', elsewhere),
  'articles/build-heart-rate-and-pace-intervals': page('Intervals by heart rate and pace', elsewhere),
  'hc/en-us/articles/360039264751': page('How habits last', elsewhere),
  'articles/make-a-welcome-video-smaller': page('Make a welcome video smaller', elsewhere),
  trainers: page('What trainers ask for', elsewhere),
  clients: page('What clients ask for', elsewhere),
  'trainers/categories/feature-requests': page('New features for trainers', elsewhere),
  'clients/categories/feature-requests': page('New features for clients', elsewhere),
  'trainers/ideas': page('Ideas from trainers', elsewhere),
  'clients/ideas': page('Ideas from clients', elsewhere),
  'trainers/meal-planner': page('What trainers think of meal plans', elsewhere),
  'clients/meal-planner': page('What clients think of meal plans', elsewhere),
  'trainers/meal-tracker': page('What trainers think of meal tracking', elsewhere),
  'clients/meal-tracker': page('What clients think of meal tracking', elsewhere),
  'ideas/trainers': page('Ideas from club trainers', elsewhere),
  'ideas/members': page('Ideas from club members', elsewhere),
};
