import type { BusinessLocation, ClientRole } from '@/common/user/types';

/** The location that is picked for a client. */
export type LocationChoice = Pick<BusinessLocation, 'id' | 'name' | 'isActive'>;
/** The trainer who is picked for a client. */
export type TrainerChoice = { id: number; name: string; profileIconUrl?: string };

/** The screens that receive the selection of a picker, in the param `location`, `trainer` or `clientType`. */
export type PickingRoute = 'AddClient' | 'ChangeClientRole' | 'ActivateAsBasicScreen' | 'AssignToScreen';

/**
 * `from` is the screen that opened the picker screen. `form` is its navigation key, because the forms of several
 * clients can be open at once.
 */
type Picker = { from?: PickingRoute; form?: string };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ChangeClientRole: { clientId: number; title?: string; location?: LocationChoice; trainer?: TrainerChoice };
    ActivateAsBasicScreen: { clientId?: number; title?: string; location?: LocationChoice };
    AssignToScreen: { clientId: number; location?: LocationChoice; trainer?: TrainerChoice };
    ChangeClientLocation: { location?: LocationChoice } & Picker;
    ChangeClientTrainer: { trainer?: TrainerChoice; locationId?: number } & Picker;
    SelectClientType: { clientType?: ClientRole; from?: PickingRoute };
  }
}
