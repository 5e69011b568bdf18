export type ProfileIcon = { userid: number; uri: string; contentType?: string };

/** The kind under which profile pictures wait in the upload queue. */
export const PROFILE_ICON = 'profileIcon';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** Without a picture's address, the user takes one there. */
    ImageCropper: { id: number; uri?: string };
  }
}
