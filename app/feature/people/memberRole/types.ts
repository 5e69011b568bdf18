import type { BusinessLocation, ClientRole } from '@/common/user/types';

/** A location as it is picked for a client. */
export type LocationChoice = Pick<BusinessLocation, 'id' | 'name' | 'isActive'>;
/** A trainer as they are picked for a client. */
export type TrainerChoice = { id: number; name: string; profileIconUrl?: string };

/** The screens that get what is picked on another one, as `location`, `trainer` or `clientType`. */
export type PickingRoute = 'AddClient' | 'ChangeClientRole' | 'ActivateAsBasicScreen' | 'AssignToScreen';

/** Forms of several clients can be open: `form` is the key of the one that asked. */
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
