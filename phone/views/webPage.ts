import { addressOf } from '../modules/addresses';
import { happen } from '../screen/events';
import { type Kind, propsOf } from '../screen/view';

/**
 * Adds a script at the start of an HTML text. It connects the text with the app before any other script runs, and asks the app
 * before the text opens a link.
 */
const withWay = (html: string) => {
  const buildDispatch = (name: string, detail: string) =>
    `frameElement.dispatchEvent(new CustomEvent('${name}', { detail: ${detail} }))`;
  const script = `<script>
    window.ReactNativeWebView = { postMessage: (data) => ${buildDispatch('said', 'data')} };
    navigation.addEventListener('navigate', (event) => {
      if (!event.cancelable || event.hashChange) return;
      event.preventDefault();
      ${buildDispatch('led', 'event.destination.url')};
    });
  </script>`;
  return html.replace(/^\s*(<!doctype[^>]*>)?/i, (start) => start + script);
};

/** Functions that open the requested addresses, once the app has allowed it. */
const asked: (() => void)[] = [];
export const webPageAnswers = {
  shouldStartLoadWithLockIdentifier: (isWanted: boolean, id: number) => isWanted && asked[id - 1](),
};

type State = { source?: string; address?: string; listen: (event: MessageEvent) => void };
/** The navigation of the page in a frame. Not available for pages from other origins. */
const wayOf = (element: HTMLElement) => element.querySelector('iframe')?.contentDocument?.defaultView?.navigation;

export const webPage: Kind<State> = {
  isLeaf: true,
  create: (view) => {
    const frame = document.createElement('iframe');
    frame.title = 'Web page';
    frame.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;border:0';
    view.element.append(frame);
    /** The current address of the page. A page from another origin doesn't report it. */
    const address = () => {
      const shown = frame.contentDocument?.URL;
      return !shown || shown.startsWith('about:') ? view.state.address : shown;
    };
    const describe = () => ({
      url: address(),
      title: frame.contentDocument?.title ?? '',
      loading: false,
      canGoBack: Boolean(wayOf(view.element)?.canGoBack),
      canGoForward: Boolean(wayOf(view.element)?.canGoForward),
      navigationType: 'other',
    });
    const hear = (data: string) => happen(view.family, 'topMessage', { ...describe(), data });
    // On a phone, the page can send messages to the app before its first script runs. Here a page that starts earlier sends
    // them to the page around it instead.
    view.state.listen = ({ source, data }: MessageEvent) => source === frame.contentWindow && hear(String(data));
    addEventListener('message', view.state.listen);
    frame.addEventListener('said', (event) => hear((event as CustomEvent<string>).detail));
    const ask = (url: string) => {
      const lead = () => {
        view.state.address = url;
        frame.src = url;
      };
      const lockIdentifier = asked.push(lead);
      happen(view.family, 'topShouldStartLoadWithRequest', { ...describe(), url, lockIdentifier, isTopFrame: true });
    };
    frame.addEventListener('led', (event) => ask((event as CustomEvent<string>).detail));
    const askFirst = (event: NavigateEvent) => {
      const { url } = event.destination;
      // Don't ask about forms, because their entries would be lost.
      if (!event.cancelable || event.hashChange || event.formData || url === view.state.address) return;
      event.preventDefault();
      ask(url);
    };
    frame.addEventListener('load', () => {
      // Ignore the empty page that the browser loads first.
      if (!view.state.source) return;
      const { injectedJavaScript } = propsOf(view);
      try {
        const inside = frame.contentWindow as any;
        inside.ReactNativeWebView = { postMessage: hear };
        // An HTML text has its own listener already, from `withWay`.
        if (inside.document.URL !== 'about:srcdoc') inside.navigation.addEventListener('navigate', askFirst);
        if (injectedJavaScript) inside.eval(injectedJavaScript);
      } catch {
        // A page from another origin doesn't allow access.
      }
      happen(view.family, 'topLoadingFinish', describe(), 'DEFAULT');
    });
  },
  update: (view) => {
    const { newSource, source = newSource } = propsOf(view);
    const frame = view.element.querySelector('iframe')!;
    const said = JSON.stringify(source);
    if (said === view.state.source) return;
    view.state.source = said;
    view.state.address = source?.uri ?? 'about:blank';
    if (source?.html) frame.srcdoc = withWay(source.html);
    else if (source?.uri) frame.src = addressOf(source.uri);
    const start = { url: view.state.address, loading: true, canGoBack: false, canGoForward: false, title: '' };
    // Report this at once, before a fast page has loaded.
    happen(view.family, 'topLoadingStart', start, 'DEFAULT');
  },
  remove: ({ state }) => removeEventListener('message', state.listen),
  commands: {
    goBack: ({ element }) => wayOf(element)?.back(),
    injectJavaScript: ({ element }, script: string) => {
      try {
        (element.querySelector('iframe')?.contentWindow as any)?.eval(script);
      } catch {
        // An error in the page isn't an error of the app.
      }
    },
  },
};
