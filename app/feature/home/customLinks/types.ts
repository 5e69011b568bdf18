/** What a link opens. */
export const CustomLinkType = { link: 'Link', pdf: 'PDF', myZone: 'MyZone', myAppAudio: 'MyAppAudio' } as const;
export type CustomLinkType = (typeof CustomLinkType)[keyof typeof CustomLinkType];

/** Where a set of links stands: on the More screen, or on the home. */
export const WidgetLocation = { more: 'more', dashboard: 'dash' } as const;
export type WidgetLocation = (typeof WidgetLocation)[keyof typeof WidgetLocation];

/** A link that the business has set up for its clients. */
export type CustomLink = {
  customLinkID?: string;
  /** Without one the link goes by its type. */
  title?: string;
  type: CustomLinkType;
  /** The name of its picture. */
  icon?: string;
  /** Its place on the home. */
  orderIndex?: number;
  /** The address of a `Link`. */
  url?: string;
  /** The stored file of a `PDF`. */
  fileID?: number;
};

/** Both sets of links, each with the title that the business gives it. They are replaced whole, and kept when a load fails. */
export type CustomLinksState = {
  customLinks: CustomLink[];
  customLinksSectionTitle: string;
  dashboardShortcuts: CustomLink[];
  dashboardShortcutsSectionTitle: string;
  /** Links are being loaded, or a PDF is. */
  isDownloading: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    customLinks: CustomLinksState;
  }
}
