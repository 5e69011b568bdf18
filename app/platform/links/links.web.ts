/** A browser doesn't tell whether a phone's app would open a link, so it opens only what it knows itself. */
export const open = async (link: string): Promise<void> => {
  if (!/^(https?|mailto|tel):/i.test(link)) throw new Error(`The browser can't open ${link}`);
  window.open(link, '_blank', 'noopener');
};

export { open as openPage };
