import type { OpenMode } from '@/feature/people/clients/types/session';

export type ProfileIcon = { userid: number; uri: string; contentType?: string };

/** The type of profile pictures in the upload queue. */
export const PROFILE_ICON = 'profileIcon';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Without `uri`, the user takes a photo first. */
    ImageCropper: { id: number; uri?: string };
    /**
     * With `OPEN_MODE.SWITCH_INTO` the profile is a tab of the client's account. Otherwise it opens over the current screen.
     */
    Profile: { id: number; mode?: OpenMode };
    ChangeCalendarVisibility: { clientId?: number };
    /** The form for a client's profile. Without `clientId`, it is for the current user's own profile. */
    EditProfile: { clientId?: number };
  }
}
