const LENGTH = 40;

/** Names an entry of a workout's list until the server has given it an id: 40 hexadecimal digits. */
export const generateID = () =>
  Array.from({ length: LENGTH }, () => Math.floor(Math.random() * 16).toString(16)).join('');
