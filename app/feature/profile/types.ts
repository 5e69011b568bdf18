export type ProfileIcon = { userid: number; uri: string; contentType?: string };

/** The kind under which profile pictures wait in the upload queue. */
export const PROFILE_ICON = 'profileIcon';
