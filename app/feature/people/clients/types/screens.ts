import type { ClientRole, UserProfile } from '@/common/user/types';
import type { LocationChoice, TrainerChoice } from '@/feature/people/memberRole/types';

/** Known details of a new client, for example from a contact. The form starts with them. */
export type NewClientDetail = Pick<UserProfile, 'firstName' | 'lastName' | 'email' | 'phone' | 'trainerID'>;

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /**
     * `profileDetail` fills in the form. The screens for picking a location, a trainer and a type of client return
     * their result in the other params.
     */
    AddClient: {
      profileDetail?: NewClientDetail;
      location?: LocationChoice;
      trainer?: TrainerChoice;
      clientType?: ClientRole;
    };
    ContactList: { title: string };
  }
}
