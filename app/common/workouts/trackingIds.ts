const LENGTH = 40;

/** Creates a temporary id for an exercise in a workout, until the server has given it one: 40 hexadecimal digits. */
export const generateID = () =>
  Array.from({ length: LENGTH }, () => Math.floor(Math.random() * 16).toString(16)).join('');
