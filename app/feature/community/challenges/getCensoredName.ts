/** What participants read of each other: "Anna M." */
export const getCensoredName = (name: string) => {
  const [first, second] = name.split(' ');
  return `${first} ${second ? `${second[0]}.` : ''}`;
};
