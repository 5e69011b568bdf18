/*
 * Joins the routes of the shop and its checkouts; if both define a name, the checkout's entry
 * wins.
 */
import type { RouteTable } from '@/common/navigation/types';
import { routes as checkout } from '@/feature/purchases/shop/screens/checkout/routes';
import { routes as shop } from '@/feature/purchases/shop/screens/shop/routes';

export const routes: RouteTable = { ...shop, ...checkout };
