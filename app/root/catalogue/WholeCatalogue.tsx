import { asked } from '@/root/demo';
import { Catalogue } from './Catalogue';
import { families } from './families';

/** All families. Begins with the one in the page's address. */
export const WholeCatalogue = () => <Catalogue families={families} first={asked.get('catalogue') ?? undefined} />;
