const policy = [
  "default-src 'none'",
  'img-src https: data:',
  'media-src https:',
  "style-src https: 'unsafe-inline'",
  'font-src https:',
].join(';');

/**
 * Lets a text in HTML show pictures and wear styles, and nothing else: no frames, no forms, no scripts but the app's own,
 * which carry the nonce.
 */
export const shield = (html: string, nonce?: string) =>
  `<meta http-equiv="Content-Security-Policy" content="${policy};form-action 'none'${nonce ? `;script-src 'nonce-${nonce}'` : ''}">${html}`;
