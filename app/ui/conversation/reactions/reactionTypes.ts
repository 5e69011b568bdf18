/** The server's names for what can be answered with. In the order in which they are listed. */
export const ReactionType = {
  cheer: 'cheer',
  highFive: 'highFive',
  taunts: 'taunts',
  confetti: 'confetti',
  thumbsUp: 'thumbsUp',
  thumbsDown: 'thumbsDown',
} as const;
export type ReactionType = keyof typeof ReactionType;

/** One kind of reaction to a row, and who gave it. */
export type FormattedReaction = { type: ReactionType; users: number[] };

/** A row is known by the server's id, or before it has one by its own. */
export type ItemId = string | number;

/** Those who gave each kind, in the order of the kinds. Kinds of a later edition, and those that nobody gave, are left out. */
export const groupReactions = (reactions: readonly { reaction: string; user: number }[]): FormattedReaction[] =>
  Object.values(ReactionType).flatMap((type) => {
    const users = reactions.filter(({ reaction }) => reaction === type).map(({ user }) => user);
    return users.length ? { type, users } : [];
  });

export const countOf = (reactions: readonly FormattedReaction[]) =>
  reactions.reduce((count, { users }) => count + users.length, 0);

/** "99+" for more than two digits. */
export const shownCount = (count: number) => (count > 99 ? '99+' : String(count));
