import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

const screen = lazyScreen(() => import('./screens/MakePayment'), 'MakePayment');

export const routes: RouteTable = { MakePayment: { screen }, MakePaymentReimagine: { screen } };
