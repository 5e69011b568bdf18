import { build } from '@/platform/build/build';

const ownScheme = new RegExp(`^(${build.scheme}|quillmoor):`, 'i');

/**
 * Gives a link with the scheme of any edition the scheme "quillmoor:". Returns `undefined` for links that aren't the app's own.
 */
export const toOwnLink = (link: string) => (ownScheme.test(link) ? link.replace(ownScheme, 'quillmoor:') : undefined);
