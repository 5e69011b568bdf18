import type { UserTag } from '@/feature/people/clients/types/tags';

/** The business's own tags, which its trainers put on clients. */
export type UserTagState = {
  /** All of them, as the server lists them. */
  data: UserTag[];
  /** The list is on its way. */
  isLoading: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    userTag: UserTagState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The tags of this client. */
    UserTags: { id: number };
  }
}
