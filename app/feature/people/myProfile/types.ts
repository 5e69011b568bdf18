declare module '@/common/navigation/types' {
  interface ScreenParams {
    EarnFreeMonths: { title?: string };
    /** Without `clientId` it is the current user's own profile. */
    EditProfileReimagine: { clientId?: number };
  }
}

export {};
