/*
 * Maps the checkout route names to screens that are imported lazily. Two names can share one
 * entry, so the classic and Reimagine routes open the same component.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

/**
 * The string must match the name of the module's export, so renaming the component means changing
 * it here too.
 */
const recurringCheckout = { screen: lazyScreen(() => import('./RecurringCheckout'), 'RecurringCheckout') };
const packagesCheckout = { screen: lazyScreen(() => import('./PackagesCheckout'), 'PackagesCheckout') };
const confirmReceipt = { screen: lazyScreen(() => import('./ConfirmReceipt'), 'ConfirmReceipt') };

export const routes: RouteTable = {
  RecurringCheckoutScreen: recurringCheckout,
  RecurringCheckoutScreenReimagine: recurringCheckout,
  PackagesCheckoutScreen: packagesCheckout,
  PackagesCheckoutScreenReimagine: packagesCheckout,
  ServicePackagesCheckoutScreen: {
    screen: lazyScreen(() => import('./ServicePackagesCheckout'), 'ServicePackagesCheckout'),
  },
  ConfirmReceiptScreen: confirmReceipt,
  ConfirmReceiptScreenReimagine: confirmReceipt,
};
