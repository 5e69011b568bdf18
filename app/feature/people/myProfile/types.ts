declare module '@/common/navigation/types' {
  interface ScreenParams {
    EarnFreeMonths: { title?: string };
    /** The signed-in user's own profile, unless a client is named. */
    EditProfileReimagine: { clientId?: number };
  }
}

export {};
