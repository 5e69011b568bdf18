import type { ClientRole, UserProfile } from '@/common/user/types';
import type { LocationChoice, TrainerChoice } from '@/feature/people/memberRole/types';

/** The details that fill in the form of a new client. */
export type NewClientDetail = Pick<UserProfile, 'firstName' | 'lastName' | 'email' | 'phone' | 'trainerID'>;

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The screens for picking a location, a trainer and a type of client return their result in the last three params. */
    AddClient: {
      profileDetail?: NewClientDetail;
      location?: LocationChoice;
      trainer?: TrainerChoice;
      clientType?: ClientRole;
    };
    ContactList: { title: string };
  }
}
