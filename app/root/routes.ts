import type { RouteTable } from '@/common/navigation/types';
import { routes as extensions } from '@/feature/extensions/routes';

/** The screens of all features. A name that isn't here is answered by `MissingScreen`. */
export const routes: RouteTable = { ...extensions };
