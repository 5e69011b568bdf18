/** The server's names for the kinds of reactions, in the order in which they are listed. */
export const ReactionType = {
  cheer: 'cheer',
  highFive: 'highFive',
  taunts: 'taunts',
  confetti: 'confetti',
  thumbsUp: 'thumbsUp',
  thumbsDown: 'thumbsDown',
} as const;
export type ReactionType = keyof typeof ReactionType;

/** One kind of reaction to a message or comment, and the users who reacted like this. */
export type FormattedReaction = { type: ReactionType; users: number[] };

/** The server's id of a message or comment, or a local id until it has been sent. */
export type ItemId = string | number;

/** Groups the users by their reaction, in the order of `ReactionType`. Leaves out kinds that this version doesn't know. */
export const groupReactions = (reactions: readonly { reaction: string; user: number }[]): FormattedReaction[] =>
  Object.values(ReactionType).flatMap((type) => {
    const users = reactions.filter(({ reaction }) => reaction === type).map(({ user }) => user);
    return users.length ? { type, users } : [];
  });

export const countOf = (reactions: readonly FormattedReaction[]) =>
  reactions.reduce((count, { users }) => count + users.length, 0);

/** Returns the count as text, and "99+" if it has more than two digits. */
export const shownCount = (count: number) => (count > 99 ? '99+' : String(count));
