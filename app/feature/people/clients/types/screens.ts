import type { ClientRole } from '@/common/user/types';
import type { LocationChoice, TrainerChoice } from '@/feature/people/memberRole/types';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The last three come back from the screens on which they are picked. */
    AddClient: {
      profileDetail?: object;
      location?: LocationChoice;
      trainer?: TrainerChoice;
      clientType?: ClientRole;
    };
    ContactList: { title: string };
  }
}
