export const groupAddNewMembers = {
  maxReached: {
    title: "Couldn't add members.",
    subtitle: "Groups can't have more than 1000 members.",
    ok: 'OK',
  },
  over200prompt: {
    title: (memberCount: number) =>
      `If you add ${memberCount === 1 ? 'this member' : `these ${memberCount} members`}, auto-posts will be disabled.`,
    subtitle: (groupName: string) =>
      `${groupName} will become a large group with more than 200 members. Auto-posts will be disabled to prevent overwhelming them with too many posts.`,
    ok: 'Continue',
    cancel: 'Cancel',
  },
};
