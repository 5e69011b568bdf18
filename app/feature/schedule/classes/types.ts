/** A club that the member may visit, as the club system knows it. */
export type ConnectedLocation = {
  /** The club's id in the club system. */
  externalApplicationID: string;
  locationID?: number;
  locationName: string;
  isFavorite?: boolean;
};

/** The clubs where the member books. As long as none is chosen, the first one counts. */
export type ClassesState = {
  locations: ConnectedLocation[];
  selectedLocation?: ConnectedLocation;
  inProgress: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    classes: ClassesState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `notificationType` is there when a notification has led to the class. */
    AvailableClassDetails: {
      eventID: number | string;
      externalApplicationID: number | string;
      notificationType?: string;
    };
  }
}
