import type { UserTag } from '@/feature/people/clients/types/tags';

/** The tags that the business has created for its clients. */
export type UserTagState = {
  /** All tags, in the server's order. */
  data: UserTag[];
  /** True once the list has been loaded. It may be empty. */
  isKnown?: boolean;
  /** True while the list is loading. */
  isLoading: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    userTag: UserTagState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The id of the client whose tags are shown. */
    UserTags: { id: number };
  }
}
