/** The kinds of links. The kind decides what a press opens. */
export const CustomLinkType = { link: 'Link', pdf: 'PDF', myZone: 'MyZone', myAppAudio: 'MyAppAudio' } as const;
export type CustomLinkType = (typeof CustomLinkType)[keyof typeof CustomLinkType];

/** The two screens that show links of the business: the More screen and the home screen. */
export const WidgetLocation = { more: 'more', dashboard: 'dash' } as const;
export type WidgetLocation = (typeof WidgetLocation)[keyof typeof WidgetLocation];

/** A link that the business has created for its clients. */
export type CustomLink = {
  customLinkID?: string;
  /** The title of the link. Without one, the link shows its type. */
  title?: string;
  type: CustomLinkType;
  /** The name of an icon in `customLinkImages`. */
  icon?: string;
  /** The position on the home screen. */
  orderIndex?: number;
  /** The address, for the type `Link`. */
  url?: string;
  /** The id of the stored file, for the type `PDF`. */
  fileID?: number;
};

/**
 * The links for the More screen and for the home screen, with the titles of their sections. A successful load replaces all
 * links of one screen. After an error, the old links stay.
 */
export type CustomLinksState = {
  customLinks: CustomLink[];
  customLinksSectionTitle: string;
  dashboardShortcuts: CustomLink[];
  dashboardShortcutsSectionTitle: string;
  /** True while links or a PDF are loading. */
  isDownloading: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    customLinks: CustomLinksState;
  }
}
