import { asked } from '@/root/demo';
import { Catalogue } from './Catalogue';
import { families } from './families';

/** Shows all families of components. Begins with the family that the page's address names. */
export const WholeCatalogue = () => <Catalogue families={families} first={asked.get('catalogue') ?? undefined} />;
