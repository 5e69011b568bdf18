/** Stands before the texts with which a page tells what its fields hold, and the sandbox's pages are told what they held. */
export const ENTRIES = 'quillmoor-entries:';

/**
 * Runs in a page. It tells the app what all fields hold whenever that changes, and fills them with what they held before. They
 * are known by their order. A page may draw them late, and more of them after an answer, so it goes on until all are there.
 */
export const watchEntries = (post: string, begin: string) => `
(() => {
  const isChoice = ({ type }) => type === 'checkbox' || type === 'radio';
  const isEntry = ({ type }) => !/^(password|file|hidden|button|submit|reset|image)$/.test(type);
  const findFields = () => [...document.querySelectorAll('input, select, textarea')].filter(isEntry);
  let isFilling = false;
  const tell = () => {
    if (isFilling) return;
    const entries = findFields().map((field) => [field.type, isChoice(field) ? field.checked : field.value]);
    (${post})('${ENTRIES}' + JSON.stringify(entries));
  };
  // What draws a page may know only of what its fields tell, and watch each for what scripts put in.
  const put = (field, value) => {
    if (isChoice(field)) return field.checked !== value && field.click();
    if (field.value === value) return;
    Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value').set.call(field, value);
    for (const type of ['input', 'change']) field.dispatchEvent(new Event(type, { bubbles: true }));
  };
  const fill = (entries) => {
    const fillFields = () => {
      isFilling = true;
      const fields = findFields();
      fields.every((field, index) => {
        const [type, value] = entries[index] || [];
        if (type === field.type) put(field, value);
        return type === field.type;
      });
      isFilling = false;
      if (fields.length >= entries.length) watcher.disconnect();
    };
    const watcher = new MutationObserver(fillFields);
    watcher.observe(document, { childList: true, subtree: true });
    fillFields();
  };
  for (const type of ['input', 'change']) addEventListener(type, tell, true);
  ${begin}
})();`;

/** For a phone, where the app itself puts the script into the page. */
export const scriptOfPhone = (entries = '[]') =>
  `${watchEntries('(text) => ReactNativeWebView.postMessage(text)', `fill(JSON.parse(${JSON.stringify(entries)}));`)} true;`;

/** For the sandbox's pages: no app can reach into a frame of its browser. The page itself hears nothing of it. */
export const scriptOfFrame = watchEntries(
  "(text) => parent.postMessage(text, '*')",
  `addEventListener('message', (event) => {
    if (typeof event.data !== 'string' || !event.data.startsWith('${ENTRIES}')) return;
    event.stopImmediatePropagation();
    fill(JSON.parse(event.data.slice(${ENTRIES.length})));
  });`,
);
