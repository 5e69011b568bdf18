import type { Api } from '../api';
import { page } from '../page';

const elsewhere = '<p>Outside the sandbox, this page belongs to the web site.</p>';

export const pagesApi: Api = {
  'sign-up': page(
    'Grow your business with Quillmoor',
    `<p>Plan workouts, meals and habits for your clients, and see how they get on, from one app.</p>${elsewhere}`,
  ),
  'trainers/ideas': page('Ideas from trainers', elsewhere),
  'clients/ideas': page('Ideas from clients', elsewhere),
  'trainers/meal-planner': page('What trainers think of meal plans', elsewhere),
  'clients/meal-planner': page('What clients think of meal plans', elsewhere),
  'trainers/meal-tracker': page('What trainers think of meal tracking', elsewhere),
  'clients/meal-tracker': page('What clients think of meal tracking', elsewhere),
  'ideas/trainers': page('Ideas from club trainers', elsewhere),
  'ideas/members': page('Ideas from club members', elsewhere),
};
