import { build } from '@/platform/build/build';

const ownScheme = new RegExp(`^(${build.scheme}|quillmoor):`, 'i');

/** A link of the app's own, by the one name that the app knows it by, whatever scheme its edition has. */
export const toOwnLink = (link: string) => (ownScheme.test(link) ? link.replace(ownScheme, 'quillmoor:') : undefined);
