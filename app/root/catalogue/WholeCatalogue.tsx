import { asked } from '@/root/demo';
import { Catalogue } from './Catalogue';
import { families } from './families';

/** All families, opened at the one that the page's address names. */
export const WholeCatalogue = () => <Catalogue families={families} first={asked.get('catalogue') ?? undefined} />;
