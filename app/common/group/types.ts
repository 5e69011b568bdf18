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

/** The kinds of the club shop's banner picture. */
export const BannerImageStatuses = { Default: 'Default', NoImage: 'NoImage', Custom: 'Custom' } as const;
export type BannerImageStatuses = (typeof BannerImageStatuses)[keyof typeof BannerImageStatuses];

/** How a business calls its customers. */
export const ClientTitle = { Member: 'Member', Client: 'Client' } as const;
export type ClientTitle = (typeof ClientTitle)[keyof typeof ClientTitle];

/** Where a business's appointments are managed: the club system, an outside booking system, or this app's own server. */
export const AppointmentSource = { xol: 'xol', mbo: 'mbo', quillmoor: 'quillmoor' } as const;
export type AppointmentSource = (typeof AppointmentSource)[keyof typeof AppointmentSource];

type Switch = { enabled?: boolean };
type BrandingAsset = { id: number };

/**
 * A business's settings document, as the server words it for the signed-in user: what `permission` allows is already
 * worked out for their role. A missing switch is off. What isn't named here is kept and passed on unread.
 */
export type GroupSettings = {
  id?: number;
  groupName?: string;
  /** The business's name in web addresses: "northside". */
  subdomain?: string;
  /** `Client` when missing. */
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
    /** How many days ahead a client sees the training plan, unless the client's profile says otherwise. */
    trainingPlanVisibleDay?: number;
    selfBookingWindowMaxDays?: number;
    selfBookingWindowMinHours?: number;
    /** `quillmoor` when missing. */
    appointmentSource?: AppointmentSource;
  };
  /** Is a client archived who has lost the last product? */
  payment?: { autoArchiveClient?: boolean };
  socialMedia?: { facebook?: string; twitter?: string; instagram?: string; website?: string };
  welcomeVideo?: OwnVideo | null;
  xolReferral?: Record<string, unknown>;
  /** The app's newest version, for businesses that watch over it. */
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
    /** The signed-in trainer may manage clients. */
    allowManageClient?: boolean;
    /** Which profile fields stay locked for who may not manage the profile: the names, or with "full" e-mail and city too. */
    allowManageClientDisableFieldType?: string;
    /** The signed-in user may make and change appointments: a trainer theirs, a client their own bookings. */
    allowManageAppointment?: boolean;
    /** Off while the appointment source keeps its bookings locked to other systems, this app included. */
    allowManageAppointmentSource?: boolean;
    allowClientSelfBooking?: boolean;
    allowClientClassSelfBooking?: boolean;
    /** Single sign-on: clients get no set-up link. */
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
      /** Goes up whenever one of the assets changes. */
      assetsVersion?: number;
    };
    /** Texts follow the phone's text size on the screens that are made for it. */
    accessibility?: Switch;
    appointment?: boolean;
    /** Appointments of an outside booking system stand in the calendar too. */
    externalBooking?: Switch;
    videoCoaching?: Switch;
    classBooking?: { virtualEnabled?: boolean; inPersonEnabled?: boolean };
    classFinder?: Switch;
    /** The sibling club product, which then runs the bookings. */
    pavrix?: Switch;
    clubApp?: Switch;
    /** Full coaching; without it clients are basic members. */
    fitness?: Switch;
    basicMember?: Switch;
    habits?: Switch;
    mealPlanner?: Switch;
    /** Meal plans are made for each client's nutrition goal. */
    advancedNutritionCoaching?: Switch;
    fms?: boolean;
    healthKitActivitySync?: Switch;
    healthConnectActivitySync?: Switch;
    nutrition?: { waterTrackerEnabled?: boolean };
    voiceMessages?: Switch;
    inAppBanner?: Switch;
    /** Links of the business's own, on the home and on the More screen. */
    customLinks?: Switch;
    customForm?: { enabled?: boolean; optIn?: boolean; inDevEnabled?: boolean };
    earnFreeMonths?: boolean;
    /** The partner extensions in use. */
    extensions?: EnabledExtension[];
    /** The parent firm's club system, for the businesses that run on it. */
    xol?: {
      supportEmail?: string;
      supportPhone?: string;
      /** JSON text. */
      referralConfiguration?: string;
      /** Members may recommend the club to friends. */
      referFriendEnabled?: boolean;
      /** Members earn by recommending, and visit the club's connected locations; session credits aren't given then. */
      referralEnabled?: boolean;
      shopServicesEnabled?: boolean;
      /** Guests may become members in the app. */
      convertProspectEnabled?: boolean;
      /** Members pay through the club system. */
      paymentEnabled?: boolean;
      barcodeType?: 'UPC' | 'QRCode';
      addToWalletEnabled?: boolean;
      xolServicesBannerFileURL?: string;
      xolServicesBannerText?: string;
      xolServicesBannerImageType?: BannerImageStatuses;
    };
    /** The app's own refer-a-friend programme. */
    qmReferAFriend?: { enabled?: boolean; referralConfiguration?: string };
    qmReferAFriendProspectTracking?: Switch;
    [addon: string]: unknown;
  };
};

/** The business settings by user id. Only the signed-in user's are kept, also while a trainer works in a client's session. */
export type GroupSettingsState = { [userID: number]: GroupSettings };

/** One business of those that an e-mail address belongs to. */
export type GroupListItem = { id: number; name: string; url?: string };

declare module '@/core/store/state' {
  interface RootState {
    groupSettings: GroupSettingsState;
  }
}
