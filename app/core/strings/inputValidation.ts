export const inputValidation = {
  maxNumberOf: (first: string | number, second: string) => `Maximum number of ${first} ${second}`,
  zeroNotAllowed: "0 isn't allowed.",
  emptyNotAllowed: 'Must include at least 1 number.',
  onlyNumbers: 'Only numbers allowed.',
};
