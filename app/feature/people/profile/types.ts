import type { OpenMode } from '@/feature/people/clients/types/session';

export type ProfileIcon = { userid: number; uri: string; contentType?: string };

/** The kind under which profile pictures wait in the upload queue. */
export const PROFILE_ICON = 'profileIcon';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Without a picture's address, the user takes one there. */
    ImageCropper: { id: number; uri?: string };
    /** Inside a client's session it is the client's own tab, else it lies over the screen that it was opened from. */
    Profile: { id: number; mode?: OpenMode };
    ChangeCalendarVisibility: { clientId?: number };
    /** The signed-in user's own profile, unless a client is named. */
    EditProfile: { clientId?: number };
  }
}
