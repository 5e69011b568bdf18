/** A member of staff to whom clients can be assigned. */
export type Trainer = {
  id: number;
  firstName?: string;
  lastName?: string;
  profileIconUrl?: string;
  /** Where the trainer works. */
  locations?: { id: number }[];
};

/** The business's trainers, as far as screens have paged through them. */
export type UserTrainersState = {
  /** In the server's order. */
  data: Trainer[];
  /** How many there are in all; `null` before the first page. */
  total: number | null;
  /** A first page is on its way. */
  isLoading: boolean;
  /** A further page is on its way. */
  isAppending: boolean;
  /** While `onSearch` is set, screens show these in place of `data`. */
  searchList: Trainer[];
  onSearch: boolean;
  byLocation: Record<number, { data: Trainer[]; total: number }>;
};

/** A location and a trainer that are chosen together. */
export type LocationTrainerPickerState = { pickerLocationID: number | null; pickerTrainerID: number | null };

declare module '@/core/store/state' {
  interface RootState {
    userTrainers: UserTrainersState;
    locationTrainerPicker: LocationTrainerPickerState;
  }
}
