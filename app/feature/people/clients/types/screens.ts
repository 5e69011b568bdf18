import type { ClientRole, UserProfile } from '@/common/user/types';
import type { LocationChoice, TrainerChoice } from '@/feature/people/memberRole/types';

/** What is known of a new client before the trainer has typed anything. */
export type NewClientDetail = Pick<UserProfile, 'firstName' | 'lastName' | 'email' | 'phone' | 'trainerID'>;

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The last three come back from the screens on which they are picked. */
    AddClient: {
      profileDetail?: NewClientDetail;
      location?: LocationChoice;
      trainer?: TrainerChoice;
      clientType?: ClientRole;
    };
    ContactList: { title: string };
  }
}
