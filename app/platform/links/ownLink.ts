import { build } from '@/platform/build/build';

const ownScheme = new RegExp(`^(${build.scheme}|quillmoor):`, 'i');

/**
 * Replaces the link's scheme, which is different in each edition of the app, with "quillmoor:". Returns `undefined` for
 * links that aren't the app's own.
 */
export const toOwnLink = (link: string) => (ownScheme.test(link) ? link.replace(ownScheme, 'quillmoor:') : undefined);
