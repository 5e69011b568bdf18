/*
 * Builds the app's legal pages once, when the module loads, and maps each path to what `page`
 * returned for it. The pages share the same paragraphs and differ just in their title and in the
 * readers they name.
 */
import type { Api } from '../api';
import { page } from '../page';

/**
 * Both strings go into the markup as they are, so write them as HTML.
 */
const PARAGRAPHS = [
  ['Your account', 'Keep your password to yourself. What is done with your account counts as done by you.'],
  ['Your health', 'The app is no doctor. Ask yours before you start a new plan, and stop when something hurts.'],
  ['Your data', 'Your business sees what you log, so that it can coach you. You can have it deleted at any time.'],
  ['Changes', 'When these terms change, the app asks you again before you go on.'],
];

/** A page with legal terms on the app maker's web site. */
const terms = (title: string, reader: string) =>
  page(
    title,
    `<p>These terms hold for ${reader} who use the app.</p>
${PARAGRAPHS.map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`).join('')}`,
  );

export const termsApi: Api = {
  'terms/clients': terms('Terms of service for clients', 'clients and members'),
  'terms/trainers': terms('Terms of service for trainers', 'trainers and owners'),
  privacy: terms('Privacy policy', 'all people'),
};
