/** The pictures that tags have. */
export type TagIcon = 'custom' | 'orange' | 'red' | 'star';

/** A tag that the server gives to clients by itself, and takes from them. Its id is what a client's record holds. */
export type SystemTag = { id: string; name: string; icon: TagIcon; section: TagSection };
export type TagSection = 'general' | 'workout' | 'nutrition' | 'messaging';

/** A tag of the business's own. A client's record holds its name. */
export type UserTag = { id: number; name: string };

/** One tag to filter by. The server finds it by these fields. */
export type TagSelection = { systemTag: string } | { userTag: string };
