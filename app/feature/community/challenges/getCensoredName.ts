/** Shortens a name to "Anna M.". Participants see only this form of each other's names. */
export const getCensoredName = (name: string) => {
  const [first, second] = name.split(' ');
  return `${first} ${second ? `${second[0]}.` : ''}`;
};
