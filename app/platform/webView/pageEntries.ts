/**
 * The prefix of messages that contain the entries in a page's fields. Pages send them to the app, and the sandbox's pages also
 * receive them.
 */
export const ENTRIES = 'quillmoor-entries:';

/**
 * Returns a script for a page. It sends all entries to the app whenever one changes, and fills the fields with earlier entries.
 * Fields are identified by their order. A page may render fields late, or add more after a request, so the script goes on until
 * all are filled.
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

/** The script for phones, where the app itself can run it in the page. */
export const scriptOfPhone = (entries = '[]') =>
  `${watchEntries('(text) => ReactNativeWebView.postMessage(text)', `fill(JSON.parse(${JSON.stringify(entries)}));`)} true;`;

/**
 * The script for the sandbox's pages, because the app can't run scripts in a browser's frame. It hides its messages from the
 * page itself.
 */
export const scriptOfFrame = watchEntries(
  "(text) => parent.postMessage(text, '*')",
  `addEventListener('message', (event) => {
    if (typeof event.data !== 'string' || !event.data.startsWith('${ENTRIES}')) return;
    event.stopImmediatePropagation();
    fill(JSON.parse(event.data.slice(${ENTRIES.length})));
  });`,
);
