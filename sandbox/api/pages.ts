import { type Api, Download } from '../api';

/** A page of the maker's web site that the app leads to. */
const page = (title: string) => ({
  open: true as const,
  handle: () =>
    new Download(
      'text/html; charset=utf-8',
      `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<body style="font: 18px/1.5 system-ui; max-width: 36em; margin: 4em auto; padding: 0 1em; color: #1e2833">
<h1>${title}</h1><p>Outside the sandbox, this page belongs to the web site.</p>`,
    ),
});

export const pagesApi: Api = {
  'trainers/ideas': page('Ideas from trainers'),
  'clients/ideas': page('Ideas from clients'),
  'ideas/trainers': page('Ideas from club trainers'),
  'ideas/members': page('Ideas from club members'),
};
