import { type Api, Download } from '../api';

const PARAGRAPHS = [
  ['Your account', 'Keep your password to yourself. What is done with your account counts as done by you.'],
  ['Your health', 'The app is no doctor. Ask yours before you start a new plan, and stop when something hurts.'],
  ['Your data', 'Your business sees what you log, so that it can coach you. You can have it deleted at any time.'],
  ['Changes', 'When these terms change, the app asks you again before you go on.'],
];

/** A legal text on the maker's web site. */
const terms = (title: string, reader: string) => ({
  open: true as const,
  handle: () =>
    new Download(
      'text/html; charset=utf-8',
      `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<body style="font: 16px/1.5 system-ui; max-width: 40em; margin: 2em auto; padding: 0 1.25em; color: #1e2833">
<h1 style="font-size: 1.6em; line-height: 1.2">${title}</h1><p>These terms hold for ${reader} who use the app.</p>
${PARAGRAPHS.map(([heading, text]) => `<h2 style="font-size: 1.1em">${heading}</h2><p>${text}</p>`).join('')}`,
    ),
});

export const termsApi: Api = {
  'terms/clients': terms('Terms of service for clients', 'clients and members'),
  'terms/trainers': terms('Terms of service for trainers', 'trainers and owners'),
  privacy: terms('Privacy policy', 'all people'),
};
