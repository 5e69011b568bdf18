/**
 * Shows build errors and exceptions of the app in a dialog, until the code is fixed. This script is part of the page itself,
 * because the app may not build.
 */
{
  const { fetch, WebSocket } = window;
  const dialog = document.createElement('dialog');
  dialog.id = 'mistake';
  dialog.innerHTML = `
<style>
  #mistake { box-sizing: border-box; width: 60em; max-width: calc(100% - 2em); max-height: calc(100% - 2em); padding: 1.5em;
    border: 0; border-top: 6px solid #d33; border-radius: 6px; font: 15px/1.5 sans-serif; color: #1e2833 }
  #mistake::backdrop { background: #1e2833cc }
  #mistake pre { margin: 0; font: 13px/1.5 monospace; white-space: pre-wrap; overflow-wrap: anywhere }
</style>
<pre role="alert"></pre>
<p>The page goes on as soon as this is mended.</p>
<form method="dialog"><button autofocus>Close</button></form>`;

  /**
   * The message and position of the shown error. A repeated error isn't shown again: for example, the app requests a broken
   * screen again and again.
   */
  let shownMistake;
  /** The code has changed since the error was shown. */
  let isOld = false;
  const showMistake = async ({ message, stack }) => {
    isOld = false;
    const mistake = message + /:\d+:\d+/.exec(stack);
    if (mistake === shownMistake) return;
    shownMistake = mistake;
    const answer = await fetch('/_mistake', { method: 'POST', body: JSON.stringify({ message, stack }) });
    const text = await answer.text();
    if (mistake !== shownMistake) return;
    dialog.querySelector('pre').textContent = text;
    document.documentElement.append(dialog);
    if (!dialog.open) dialog.showModal();
  };
  const forget = () => {
    shownMistake = undefined;
    dialog.close();
  };

  const untilBuilt = async (address) => {
    for (;;) {
      const answer = await fetch(address);
      if (answer.ok) return location.reload();
      showMistake(await answer.json());
      await new Promise((resolve) => setTimeout(resolve, 1000));
    }
  };
  const asError = (thrown) => (thrown instanceof Error ? thrown : { message: String(thrown) });
  addEventListener(
    'error',
    ({ target, error }) => {
      if (target.localName === 'script') untilBuilt(target.src);
      else if (error) showMistake(asError(error));
    },
    true,
  );
  addEventListener('unhandledrejection', ({ reason }) => showMistake(asError(reason)));

  /**
   * Detects exceptions that the app catches and only logs, such as in a reducer or an epic. Errors of requests and browser
   * features don't count.
   */
  const isMistake = (logged) =>
    logged instanceof Error && !(logged instanceof DOMException) && !logged.isAxiosError && !logged.response;
  const { error: log } = console;
  console.error = (...logged) => {
    log(...logged);
    if (isMistake(logged[0])) showMistake(logged[0]);
  };

  /** The addresses of screens with build errors. */
  const broken = new Set();
  window.fetch = async (...request) => {
    const answer = await fetch(...request);
    if (!answer.url.includes('.bundle?')) return answer;
    if (!answer.ok) broken.add(answer.url);
    else if (broken.delete(answer.url)) forget();
    return answer;
  };

  /**
   * Follows the builds after a change of the code. When all parts are built, the shown error is removed. If it still exists,
   * the app throws it again.
   */
  let building = 0;
  const follow = ({ data }) => {
    const { type, body } = JSON.parse(data);
    if (type === 'update-start') {
      building += 1;
      isOld ||= !body.isInitialUpdate;
    }
    if (type !== 'update-done') return;
    building -= 1;
    if (building || !shownMistake || !isOld) return;
    const isRunning = document.getElementById('root').hasChildNodes() && !document.getElementById('splash');
    if (isRunning) forget();
    else location.reload();
  };
  window.WebSocket = class extends WebSocket {
    constructor(...options) {
      super(...options);
      if (this.url.endsWith('/hot')) this.addEventListener('message', follow);
    }
  };
}
