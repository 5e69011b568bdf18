/** The icons of tags. */
export type TagIcon = 'custom' | 'orange' | 'red' | 'star';

/** A tag that the server adds to clients and removes automatically. A client's record contains its id. */
export type SystemTag = { id: string; name: string; icon: TagIcon; section: TagSection };
export type TagSection = 'general' | 'workout' | 'nutrition' | 'messaging';

/** A tag that the business has created. A client's record contains its name. */
export type UserTag = { id: number; name: string };

/** The tag to filter by. The server filters by these field names. */
export type TagSelection = { systemTag: string } | { userTag: string };
