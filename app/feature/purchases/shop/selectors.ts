/*
 * Reads the shop's slice of the store, and the club's settings for the shop's banner. Prices are
 * looked up with an item id, so a checkout gets the price of its own item. The two card selectors
 * share `getShopCard`, which hands the saved choice to `getPayingMethod` to find the method in its
 * current form.
 */
import * as Group from '@/common/group/selectors';
import { dataOf } from '@/core/requests/opened';
import type { RootState } from '@/core/store/state';
import { getPayingMethod, xolPaymentMethods } from '@/feature/purchases/paymentInfo/selectors';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

export const getRecurring = ({ xolShop }: RootState) => xolShop.recurringData.recurringServices;
export const getRecurringStatus = ({ xolShop }: RootState) => xolShop.recurringStatus;
/** All loaded packages, also the ones that can't be bought. */
export const getPackages = ({ xolShop }: RootState) => xolShop.packagesData.singleServices;
export const getPackagesStatus = ({ xolShop }: RootState) => xolShop.packagesStatus;
export const getServicePackages = ({ xolShop }: RootState) => xolShop.servicePackages;

export const inProgress = ({ xolShop }: RootState) => xolShop.inProgress;
export const isProcessingPayment = ({ xolShop }: RootState) => xolShop.isProcessingPayment;

/** `undefined` until the price of this package is loaded. */
export const getPackagesDetail = ({ xolShop }: RootState, saleItemID: string) =>
  dataOf(xolShop.xolPackageDetails, saleItemID);
/**
 * Matches by id, as `getPackagesDetail` does, so one plan's checkout doesn't show the preview of
 * another.
 */
export const getRecurringDetails = ({ xolShop }: RootState, recurringServicePlanId: string) =>
  dataOf(xolShop.xolRecurringDetails, recurringServicePlanId);
export const getRecurringServicePurchaseData = ({ xolShop }: RootState) => xolShop.recurringServicePurchaseData;

export const getFilter = ({ xolShop }: RootState) => xolShop.shopServicesFilter;

export const getPaymentMethods = xolPaymentMethods;
/** The selected payment method, or by default the one that pays the membership dues. */
const getShopCard = (state: RootState, takesBankAccounts: boolean, chosen?: StoredPaymentMethod | null) =>
  getPayingMethod(state, { namedFor: 'isPrimary', takesBankAccounts }, chosen);
/**
 * The saved choice isn't returned blindly: if that method has been deleted since, the result is
 * the default one.
 */
export const getShopDueTodayCard = (state: RootState, takesBankAccounts: boolean) =>
  getShopCard(state, takesBankAccounts, state.xolShop.selectedShopCreditCardForDuesToday);
/**
 * Has its own saved choice, so the member can pay the later amounts with another method than
 * today's.
 */
export const getShopRecurringCard = (state: RootState, takesBankAccounts: boolean) =>
  getShopCard(state, takesBankAccounts, state.xolShop.selectedShopCreditCardForRecurring);

/**
 * `undefined` if the settings or the add-on are missing, so the selectors below must handle that.
 */
const club = (state: RootState) => Group.settings(state)?.addons?.xol;
/**
 * Trimmed, so a URL of only spaces becomes an empty text, which counts as no URL in a truth check.
 */
export const getBannerUrl = (state: RootState) => club(state)?.xolServicesBannerFileURL?.trim();
export const getBannerTitle = (state: RootState) => club(state)?.xolServicesBannerText ?? '';
export const getBannerImageType = (state: RootState) => club(state)?.xolServicesBannerImageType;
