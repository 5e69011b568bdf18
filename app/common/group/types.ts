import type { EnabledExtension } from '@/common/extensions/types';
import type { OwnVideo } from '@/common/video/types';

export const FeaturePresets = {
  DefaultQuillmoor: 'DefaultQuillmoor',
  XolManage: 'XolManage',
  XolEngage: 'XolEngage',
  XolComplete: 'XolComplete',
  Zarvo: 'Zarvo',
  XolLite: 'XolLite',
  XolConnect: 'XolConnect',
} as const;
export type FeaturePresets = (typeof FeaturePresets)[keyof typeof FeaturePresets];

/** Which banner image the club shop shows. */
export const BannerImageStatuses = { Default: 'Default', NoImage: 'NoImage', Custom: 'Custom' } as const;
export type BannerImageStatuses = (typeof BannerImageStatuses)[keyof typeof BannerImageStatuses];

/** What a business calls its customers. */
export const ClientTitle = { Member: 'Member', Client: 'Client' } as const;
export type ClientTitle = (typeof ClientTitle)[keyof typeof ClientTitle];

/** The system that manages a business's appointments: the club system, an external booking system, or this app's own server. */
export const AppointmentSource = { xol: 'xol', mbo: 'mbo', quillmoor: 'quillmoor' } as const;
export type AppointmentSource = (typeof AppointmentSource)[keyof typeof AppointmentSource];

type Switch = { enabled?: boolean };
type BrandingAsset = { id: number };

/**
 * A business's settings, as the server sends them to the current user: `permission` already takes the user's role into account.
 * A missing switch is off. Fields that aren't listed here are stored unchanged.
 */
export type GroupSettings = {
  id?: number;
  groupName?: string;
  /** The business's name in web addresses, such as "northside". */
  subdomain?: string;
  /** What the business calls its customers. By default `Client`. */
  clientTitle?: ClientTitle;
  logoUrl?: string;
  hasLogo?: boolean;
  themes?: {
    splashBackground?: string;
    topBarColor?: string;
    splashSettings?: Record<string, unknown>;
    [key: string]: unknown;
  };
  settings?: {
    /** How many days ahead a client sees the training plan. The client's profile can override it. */
    trainingPlanVisibleDay?: number;
    selfBookingWindowMaxDays?: number;
    selfBookingWindowMinHours?: number;
    /** The system that manages the appointments. By default `quillmoor`. */
    appointmentSource?: AppointmentSource;
  };
  /** With `autoArchiveClient`, clients are archived when the last product that they have bought ends. */
  payment?: { autoArchiveClient?: boolean };
  socialMedia?: { facebook?: string; twitter?: string; instagram?: string; website?: string };
  welcomeVideo?: OwnVideo | null;
  xolReferral?: Record<string, unknown>;
  /** The latest version of the app, for businesses that control its updates. */
  appVersion?: {
    updateAction?: 'noAction' | 'versionUpdateNotify' | 'forceUpdate';
    latestIOSVersion?: string;
    latestAndroidVersion?: string;
    iosLink?: string;
    androidLink?: string;
  };
  permission?: {
    allowTotalRedesign?: boolean;
    adminEditCustomExercisesEnabled?: boolean;
    managerEditCustomExercisesEnabled?: boolean;
    sharedEditCustomExercisesEnabled?: boolean;
    trainerEditCustomExercisesEnabled?: boolean;
    adminGiftSessionCreditEnabled?: boolean;
    managerGiftSessionCreditEnabled?: boolean;
    sharedGiftSessionCreditEnabled?: boolean;
    trainerGiftSessionCreditEnabled?: boolean;
    allowClientDeleteScheduled?: boolean;
    /** True if the current user, a trainer, may manage clients. */
    allowManageClient?: boolean;
    /**
     * Says which profile fields are locked for users who may not manage the profile: only the names or, if the value is
     * "full", also e-mail and city.
     */
    allowManageClientDisableFieldType?: string;
    /**
     * True if the current user may add and change appointments: trainers their own ones, clients their own bookings.
     */
    allowManageAppointment?: boolean;
    /** False if the system that manages the appointments doesn't allow this app to change them. */
    allowManageAppointmentSource?: boolean;
    allowClientSelfBooking?: boolean;
    allowClientClassSelfBooking?: boolean;
    /** True if clients sign in with single sign-on, so they get no link for setting up their account. */
    ssoMute?: boolean;
    enableClientSupport?: boolean;
    enableTrainerSupport?: boolean;
    waterTrackerDisplayEnabled?: boolean;
    showSystemMeals?: boolean;
    showSystemHabitsLibrary?: boolean;
    showSystemHabitsPortionGuids?: boolean;
    showSystemHabitsNutrition?: boolean;
    showSystemHabitsActiveLiving?: boolean;
    showSystemHabitsMindfulness?: boolean;
    showSystemHabitsSleep?: boolean;
  };
  addons?: {
    featurePreset?: FeaturePresets;
    whiteLabel?: {
      status?: string;
      name?: string;
      appType?: string;
      assets?: {
        icon?: BrandingAsset;
        tallLogo?: BrandingAsset;
        splashScreen?: BrandingAsset;
        topBarLogo?: BrandingAsset;
      };
      /** Increases whenever one of the images in `assets` changes. */
      assetsVersion?: number;
    };
    /** Texts follow the phone's text size, on the screens that support it. */
    accessibility?: Switch;
    appointment?: boolean;
    /** The calendar also shows appointments of an external booking system. */
    externalBooking?: Switch;
    videoCoaching?: Switch;
    classBooking?: { virtualEnabled?: boolean; inPersonEnabled?: boolean };
    classFinder?: Switch;
    /** A related product for clubs. If it is enabled, the bookings are managed there. */
    pavrix?: Switch;
    clubApp?: Switch;
    /** Coaching by trainers. If this switch is off, clients are basic members. */
    fitness?: Switch;
    basicMember?: Switch;
    habits?: Switch;
    mealPlanner?: Switch;
    /** Meal plans follow each client's nutrition goal. */
    advancedNutritionCoaching?: Switch;
    fms?: boolean;
    healthKitActivitySync?: Switch;
    healthConnectActivitySync?: Switch;
    nutrition?: { waterTrackerEnabled?: boolean };
    voiceMessages?: Switch;
    inAppBanner?: Switch;
    /** The business's own links on the home screen and the More screen. */
    customLinks?: Switch;
    customForm?: { enabled?: boolean; optIn?: boolean; inDevEnabled?: boolean };
    earnFreeMonths?: boolean;
    /** The partner extensions that the business uses. */
    extensions?: EnabledExtension[];
    /** The parent company's club system, for businesses that use it. */
    xol?: {
      supportEmail?: string;
      supportPhone?: string;
      /** The settings of the referral programme, as a JSON string. */
      referralConfiguration?: string;
      /** Members can recommend the club to friends. */
      referFriendEnabled?: boolean;
      /** Members earn rewards for referrals and can visit connected locations. Session credits can't be gifted then. */
      referralEnabled?: boolean;
      shopServicesEnabled?: boolean;
      /** Guests can become members in the app. */
      convertProspectEnabled?: boolean;
      /** Members pay through the club system. */
      paymentEnabled?: boolean;
      barcodeType?: 'UPC' | 'QRCode';
      addToWalletEnabled?: boolean;
      xolServicesBannerFileURL?: string;
      xolServicesBannerText?: string;
      xolServicesBannerImageType?: BannerImageStatuses;
    };
    /** The app's own referral programme. */
    qmReferAFriend?: { enabled?: boolean; referralConfiguration?: string };
    qmReferAFriendProspectTracking?: Switch;
    [addon: string]: unknown;
  };
};

/** The business's settings by user id. Holds only the current user's, also while a trainer works in a client's account. */
export type GroupSettingsState = { [userID: number]: GroupSettings };

/** One of the businesses that have a user with the entered e-mail address. */
export type GroupListItem = { id: number; name: string; url?: string };

declare module '@/core/store/state' {
  interface RootState {
    groupSettings: GroupSettingsState;
  }
}
