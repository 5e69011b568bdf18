/** A member of staff to whom clients can be assigned. */
export type Trainer = {
  id: number;
  firstName?: string;
  lastName?: string;
  profileIconUrl?: string;
  /** The locations where the trainer works. */
  locations?: { id: number }[];
};

/** The business's trainers, as far as screens have loaded them. */
export type UserTrainersState = {
  /** The loaded trainers, in the server's order. */
  data: Trainer[];
  /** The number of all trainers. `null` until the first page is loaded. */
  total: number | null;
  /** True while the first page is loading. */
  isLoading: boolean;
  /** True while a further page is loading. */
  isAppending: boolean;
  /** The result of a search. Screens show it instead of `data` while `onSearch` is set. */
  searchList: Trainer[];
  onSearch: boolean;
  byLocation: Record<number, { data: Trainer[]; total: number }>;
};

/** A location and a trainer that the user selects together. */
export type LocationTrainerPickerState = { pickerLocationID: number | null; pickerTrainerID: number | null };

declare module '@/core/store/state' {
  interface RootState {
    userTrainers: UserTrainersState;
    locationTrainerPicker: LocationTrainerPickerState;
  }
}
