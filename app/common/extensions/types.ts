/**
 * What a business's settings say of one partner extension that it uses. An extension's id is also the first word of its
 * links: "quillmoor://perkville".
 */
export type EnabledExtension = {
  id: string;
  /** The tabs that the business shows, by screen key: "Rewards.Points". */
  tabs?: string[];
};

export type ExtensionToken = { name: string; token: string; expiryDate: string };

/** The club of the user's location in the parent firm's club system. */
export type JxClub = {
  jxUserClubID: number | null;
  jxClubName: string | null;
  groupID: number | null;
  groupName: string | null;
};

/**
 * What the app keeps of the partner extensions. The business's settings say which are in use, whenever they were loaded;
 * the tokens and the club are asked for by the extensions' own screens. An extension's screen is named by its key, which is
 * the library's name, a dot and the screen's name.
 */
export type ExtensionsState = {
  config: JxClub & {
    enabledExts: string[];
    enabledTabs: string[];
    /** The signed-in user's tokens by extension id. */
    extensionUserTokens: Record<string, ExtensionToken>;
    /** The titles that screens gave their headers, by screen key. */
    customHeaders: Record<string, string>;
    /** The last link that each extension was sent, by extension id. */
    partnerDeepLinks: Record<string, string>;
  };
};

declare module '@/core/store/state' {
  interface RootState {
    extensions: ExtensionsState;
  }
}
