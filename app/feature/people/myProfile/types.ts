declare module '@/common/navigation/types' {
  interface ScreenParams {
    EarnFreeMonths: { title?: string };
    /** The form for a client's profile. Without `clientId`, it is for the current user's own profile. */
    EditProfileReimagine: { clientId?: number };
  }
}

export {};
