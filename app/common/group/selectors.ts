/*
 * Reads switches and values from the settings of the current user. Most selectors go through
 * `addons` or `permission`, which pass on undefined when settings are missing, and the ones for
 * switches compare with `true` to return a real boolean. Rules that need several switches, such as
 * those for booking, combine the smaller selectors. The module's type is also declared as the
 * `Group` service at the end.
 */
import { AppointmentSource, ClientTitle, FeaturePresets, type GroupSettings } from '@/common/group/types';
import {
  isClub,
  isConvertProspectEnable as isConvertProspectEnabled,
  isFrontdesk,
  groupSettings as settings,
} from '@/common/user/identity';
import { userTypes } from '@/common/user/types';
import type { RootState } from '@/core/store/state';

/*
 * What the current user's business has enabled. Import it as `Group`. Selectors run on every change of the store, so each one
 * only reads a few fields of the settings. Without settings every switch is off.
 */

export { isClub, isConvertProspectEnabled, isFrontdesk, settings };

/**
 * Undefined without settings or without this section, so callers go on with `?.`.
 */
const addons = (state: RootState) => settings(state)?.addons;
const permission = (state: RootState) => settings(state)?.permission;

// Settings and redesign

/** Only clients get the redesigned look. */
export const allowTotalRedesign = (state: RootState) =>
  state.user.accounttype !== userTypes.trainer &&
  (addons(state)?.featurePreset === FeaturePresets.XolConnect ||
    permission(state)?.allowTotalRedesign === true ||
    state.featureFlags.flags.isRedesignDashboardEnabled === true);
/**
 * Undefined if the business has no white label settings.
 */
export const assetsVersion = (state: RootState) => addons(state)?.whiteLabel?.assetsVersion;
/**
 * Takes a settings document and not the state, so it also works for settings that aren't in the
 * store. A missing document gives false.
 */
export const zarvo = (document?: GroupSettings) => document?.addons?.featurePreset === FeaturePresets.Zarvo;
/**
 * Only null or undefined leads to the default title. An empty title would be kept.
 */
export const getClientTitle = (state: RootState) => settings(state)?.clientTitle ?? ClientTitle.Client;
export const isAccessibilityOptionOn = (state: RootState) => addons(state)?.accessibility?.enabled === true;
/**
 * The preset holds a single value, so a business with this one can't have the preset that
 * `allowTotalRedesign` looks for.
 */
export const isLiteApp = (state: RootState) => addons(state)?.featurePreset === FeaturePresets.XolLite;
export const isPavrixEnabled = (state: RootState) => addons(state)?.pavrix?.enabled === true;
export const groupSubdomain = (state: RootState) => settings(state)?.subdomain;
export const xolSupportEmail = (state: RootState) => addons(state)?.xol?.supportEmail;

// Appointments and classes

export const getAppointmentSource = (state: RootState) =>
  settings(state)?.settings?.appointmentSource ?? AppointmentSource.quillmoor;
/**
 * `appointment` is itself the switch, unlike add-ons such as `pavrix`, which hold an object with
 * `enabled`.
 */
export const isAppointmentEnabled = (state: RootState) => addons(state)?.appointment === true;
export const allowClientSelfbooking = (state: RootState) => permission(state)?.allowClientSelfBooking === true;
export const isAppointmentSourceAllowedToManage = (state: RootState) =>
  permission(state)?.allowManageAppointmentSource === true;
export const isAllowManageAppointment = (state: RootState) => permission(state)?.allowManageAppointment === true;
/**
 * All three must be on: the add-on, the permission for the appointment source and the one for
 * managing appointments. Unlike `showClientSelfBookButton`, this doesn't look at which source is
 * set.
 */
export const allowAppointmentAction = (state: RootState) =>
  isAppointmentEnabled(state) && isAppointmentSourceAllowedToManage(state) && isAllowManageAppointment(state);
/**
 * Whether clients may book for themselves depends on the system that holds the appointments. The
 * conditions common to both supported systems are collected first, and the source then decides
 * whether more is needed.
 */
export const showClientSelfBookButton = (state: RootState) => {
  // This comes first because it overrules the rest: with it enabled the answer is false even if
  // each permission is given.
  if (isPavrixEnabled(state)) return false;
  const bookable =
    isAppointmentEnabled(state) && allowClientSelfbooking(state) && isAppointmentSourceAllowedToManage(state);
  const source = getAppointmentSource(state);
  // The club system doesn't need the permission to manage appointments. With the add-on,
  // self-booking and source permission on, but `allowManageAppointment` off, this gives true, and
  // the same settings with the in-app source give false.
  if (source === AppointmentSource.xol) return bookable;
  // Other sources, such as `mbo`, end here with false. If no source is set, `getAppointmentSource`
  // returns `quillmoor`, so the stricter rule applies.
  return source === AppointmentSource.quillmoor && bookable && isAllowManageAppointment(state);
};
export const isVideoCoachingEnabled = (state: RootState) => addons(state)?.videoCoaching?.enabled === true;
export const isExternalBookingEnabled = (state: RootState) => addons(state)?.externalBooking?.enabled === true;
export const allowClientClassSelfBooking = (state: RootState) =>
  permission(state)?.allowClientClassSelfBooking === true;
/**
 * Virtual and in-person classes have separate switches, so a business can show one without the
 * other.
 */
export const showClientClassBookingUIVirtual = (state: RootState) =>
  addons(state)?.classBooking?.virtualEnabled === true;
export const showClientClassBookingUIInPerson = (state: RootState) =>
  addons(state)?.classBooking?.inPersonEnabled === true;

// Client features, club and shop

export const hasClubAppAddOn = (state: RootState) => addons(state)?.clubApp?.enabled === true;
export const isClassFinderEnabled = (state: RootState) => addons(state)?.classFinder?.enabled === true;
export const isXolReferralEnabled = (state: RootState) => addons(state)?.xol?.referralEnabled === true;
export const isReferFriendEnabled = (state: RootState) => addons(state)?.xol?.referFriendEnabled === true;
export const isQmReferAFriendEnabled = (state: RootState) => addons(state)?.qmReferAFriend?.enabled === true;
export const isXolShopServicesEnabled = (state: RootState) => addons(state)?.xol?.shopServicesEnabled === true;
export const isXOLGroupEnabled = (state: RootState) => addons(state)?.xol?.paymentEnabled === true;
/**
 * Returns the stored value as it is, so callers must handle undefined.
 */
export const barcodeType = (state: RootState) => addons(state)?.xol?.barcodeType;
export const isAddToWalletAllowed = (state: RootState) => addons(state)?.xol?.addToWalletEnabled === true;
export const isInAppBannerEnabled = (state: RootState) => addons(state)?.inAppBanner?.enabled === true;
export const isCustomFormEnabled = (state: RootState) => addons(state)?.customForm?.enabled === true;
export const isCustomFormOptIn = (state: RootState) => addons(state)?.customForm?.optIn === true;
/**
 * Needs the main switch too: `inDevEnabled` alone, with `enabled` off, gives false.
 */
export const isCustomFormInDevEnabled = (state: RootState) =>
  isCustomFormEnabled(state) && addons(state)?.customForm?.inDevEnabled === true;
export const isFitnesEnabled = (state: RootState) => addons(state)?.fitness?.enabled === true;
export const showSystemMealsInDiscoverTab = (state: RootState) => permission(state)?.showSystemMeals === true;
/**
 * The four gift credit permissions are independent of each other. None of them checks the role of
 * the current user, so a caller must pick the one that fits.
 */
export const isAdminGiftSessionCreditEnabled = (state: RootState) =>
  permission(state)?.adminGiftSessionCreditEnabled === true;
export const isManagerGiftSessionCreditEnabled = (state: RootState) =>
  permission(state)?.managerGiftSessionCreditEnabled === true;
export const isSharedGiftSessionCreditEnabled = (state: RootState) =>
  permission(state)?.sharedGiftSessionCreditEnabled === true;
export const isTrainerGiftSessionCreditEnabled = (state: RootState) =>
  permission(state)?.trainerGiftSessionCreditEnabled === true;

// App version

const appVersion = (state: RootState) => settings(state)?.appVersion;
/**
 * This and the version and link selectors below return undefined while no settings with
 * `appVersion` are stored. That can still be so after loading has ended, because a failed request
 * ends it as well.
 */
export const getAppVersionUpdateAction = (state: RootState) => appVersion(state)?.updateAction;
export const getLatestIOSVersion = (state: RootState) => appVersion(state)?.latestIOSVersion;
export const getLatestAndroidVersion = (state: RootState) => appVersion(state)?.latestAndroidVersion;
export const getIOSLink = (state: RootState) => appVersion(state)?.iosLink;
export const getAndroidLink = (state: RootState) => appVersion(state)?.androidLink;

/**
 * Adds `Group` to the services that epics receive. The type is taken from this module, so a new
 * export is known there without another declaration, and `typeof import` loads nothing at run
 * time.
 */
declare module '@/core/store/state' {
  interface Services {
    Group: typeof import('@/common/group/selectors');
  }
}
