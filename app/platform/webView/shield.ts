const policy = [
  "default-src 'none'",
  'img-src https: data:',
  'media-src https:',
  "style-src https: 'unsafe-inline'",
  'font-src https:',
].join(';');

/**
 * Lets an HTML text use only pictures, media, fonts and styles. Blocks frames, forms and all scripts except the app's own,
 * which have the nonce.
 */
export const shield = (html: string, nonce?: string) =>
  `<meta http-equiv="Content-Security-Policy" content="${policy};form-action 'none'${nonce ? `;script-src 'nonce-${nonce}'` : ''}">${html}`;
