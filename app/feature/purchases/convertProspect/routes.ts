/*
 * Connects six route names to three screens, two names for each. The imports are inside functions,
 * so building this table doesn't load the screens.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

/**
 * Shared by both of its routes, so a change here affects the two names alike.
 */
const dynamicForm = { screen: lazyScreen(() => import('./screens/DynamicForm'), 'DynamicForm') };
const convertProspectCheckout = {
  screen: lazyScreen(() => import('./screens/ConvertProspectCheckout'), 'ConvertProspectCheckout'),
};
const convertProspectConfirmation = {
  screen: lazyScreen(() => import('./screens/ConvertProspectConfirmation'), 'ConvertProspectConfirmation'),
};

export const routes: RouteTable = {
  DemographicForm: dynamicForm,
  DemographicFormReimagine: dynamicForm,
  ConvertProspectCheckoutScreen: convertProspectCheckout,
  ConvertProspectCheckoutScreenReimagine: convertProspectCheckout,
  ConvertProspectConfirmationScreen: convertProspectConfirmation,
  ConvertProspectConfirmationReimagine: convertProspectConfirmation,
};
