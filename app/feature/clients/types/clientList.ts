/** The types of client that the list can show, as the server names its views. */
export const FILTERCLIENTTYPE = {
  PENDINGCLIENT: 'pendingClient',
  ACTIVECLIENT: 'activeClient',
  DEACTIVATEDCLIENT: 'deactivatedClient',
  ACTIVE_BASIC_MEMBER: 'basicMember',
  ACTIVE_DIGITAL_COACHING: 'digitalClient',
} as const;

/** How much of the client list is being loaded, by the flag that says so. */
export const LOADINGTYPE = { FULL_SCREEN: 'isLoading' } as const;
export type LoadingType = (typeof LOADINGTYPE)[keyof typeof LOADINGTYPE];

/** What is chosen of each kind of filter. A kind with an empty value counts as not chosen. */
export type ClientFilter = Record<string, unknown>;

/** What the main screen's header shows of the trainer's client list. */
export type ClientListState = {
  /** The filter that the list shows; its "view" is the type of client, which is always chosen. */
  appliedFilter: ClientFilter;
  /** The list's title is open as a menu. */
  showClientTypeMenu: boolean;
};
