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
  'ideas/trainers': page('Ideas from club trainers', elsewhere),
  'ideas/members': page('Ideas from club members', elsewhere),
};
