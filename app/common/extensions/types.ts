/** A partner extension in a business's settings. Links to the extension begin with its id: "quillmoor://perkville". */
export type EnabledExtension = {
  id: string;
  /** The screen keys of the tabs that the business shows, such as "Rewards.Points". */
  tabs?: string[];
};

export type ExtensionToken = { name: string; token: string; expiryDate: string };

/** The club at the user's location, as it is stored in the parent company's club system. */
export type JxClub = {
  jxUserClubID: number | null;
  jxClubName: string | null;
  groupID: number | null;
  groupName: string | null;
};

/**
 * The state of the extensions, which add screens of partner companies to the app. The enabled extensions are updated
 * whenever the business's settings are loaded. The extensions' own screens request the tokens and the club. A screen
 * key is the name of the extension's library, a dot and the screen's name.
 */
export type ExtensionsState = {
  config: JxClub & {
    enabledExts: string[];
    enabledTabs: string[];
    /** The current user's tokens by extension id. */
    extensionUserTokens: Record<string, ExtensionToken>;
    /** The header titles that extensions have set, by screen key. */
    customHeaders: Record<string, string>;
    /** The latest link for each extension, by extension id. */
    partnerDeepLinks: Record<string, string>;
  };
};

declare module '@/core/store/state' {
  interface RootState {
    extensions: ExtensionsState;
  }
}
