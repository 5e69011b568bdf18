import { addressOf } from '../modules/addresses';
import { happen } from '../screen/events';
import { type Kind, propsOf } from '../screen/view';

/** The app's way to a text is there before any script of it, and so is its say in where that leads. */
const withWay = (html: string) => {
  const tell = (name: string, detail: string) =>
    `frameElement.dispatchEvent(new CustomEvent('${name}', { detail: ${detail} }))`;
  const script = `<script>
    window.ReactNativeWebView = { postMessage: (data) => ${tell('said', 'data')} };
    navigation.addEventListener('navigate', (event) => {
      if (!event.cancelable || event.hashChange) return;
      event.preventDefault();
      ${tell('led', 'event.destination.url')};
    });
  </script>`;
  return html.replace(/^\s*(<!doctype[^>]*>)?/i, (start) => start + script);
};

/** Where texts and pages lead, until the app has said whether they may. */
const asked: (() => void)[] = [];
export const webPageAnswers = {
  shouldStartLoadWithLockIdentifier: (isWanted: boolean, id: number) => isWanted && asked[id - 1](),
};

type State = { source?: string; address?: string; listen: (event: MessageEvent) => void };
/** A page from elsewhere keeps its own way to itself. */
const wayOf = (element: HTMLElement) => element.querySelector('iframe')?.contentDocument?.defaultView?.navigation;

export const webPage: Kind<State> = {
  isLeaf: true,
  create: (view) => {
    const frame = document.createElement('iframe');
    frame.title = 'Web page';
    frame.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;border:0';
    view.element.append(frame);
    /** Where the page has led to since. What comes from elsewhere doesn't say. */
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
    // A phone's page has its way to the app before its first script. Here that finds none, and tells the page around it.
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
      // What a form holds would be lost on the way.
      if (!event.cancelable || event.hashChange || event.formData || url === view.state.address) return;
      event.preventDefault();
      ask(url);
    };
    frame.addEventListener('load', () => {
      // The browser's own empty page, before it is told another one.
      if (!view.state.source) return;
      const { injectedJavaScript } = propsOf(view);
      try {
        const inside = frame.contentWindow as any;
        inside.ReactNativeWebView = { postMessage: hear };
        // A text has done so before its first script.
        if (inside.document.URL !== 'about:srcdoc') inside.navigation.addEventListener('navigate', askFirst);
        if (injectedJavaScript) inside.eval(injectedJavaScript);
      } catch {
        // A page from elsewhere keeps to itself.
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
    // Before a quick page has come.
    happen(view.family, 'topLoadingStart', start, 'DEFAULT');
  },
  remove: ({ state }) => removeEventListener('message', state.listen),
  commands: {
    goBack: ({ element }) => wayOf(element)?.back(),
    injectJavaScript: ({ element }, script: string) => {
      try {
        (element.querySelector('iframe')?.contentWindow as any)?.eval(script);
      } catch {
        // What goes wrong in a page is no fault of the app's.
      }
    },
  },
};
