import { addressOf } from '../modules/addresses';
import { happen } from '../screen/events';
import { type Kind, propsOf } from '../screen/view';

export const webPage: Kind = {
  isLeaf: true,
  create: (view) => {
    const frame = document.createElement('iframe');
    frame.title = 'Web page';
    frame.style.cssText = 'position:absolute;inset:0;width:100%;height:100%;border:0';
    view.element.append(frame);
    const describe = () => ({
      url: view.state.address,
      title: frame.contentDocument?.title ?? '',
      loading: false,
      canGoBack: false,
      canGoForward: false,
      navigationType: 'other',
    });
    frame.addEventListener('load', () => {
      const { injectedJavaScript } = propsOf(view);
      try {
        const inside = frame.contentWindow as any;
        inside.ReactNativeWebView = {
          postMessage: (data: string) => happen(view.family, 'topMessage', { ...describe(), data }),
        };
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
    if (source?.html) frame.srcdoc = source.html;
    else if (source?.uri) frame.src = addressOf(source.uri);
    const start = { url: view.state.address, loading: true, canGoBack: false, canGoForward: false, title: '' };
    // Before a quick page has come.
    queueMicrotask(() => happen(view.family, 'topLoadingStart', start, 'DEFAULT'));
  },
  commands: {
    injectJavaScript: ({ element }, script: string) => {
      try {
        (element.querySelector('iframe')?.contentWindow as any)?.eval(script);
      } catch {
        // What goes wrong in a page is no fault of the app's.
      }
    },
    reload: ({ element }) => element.querySelector('iframe')?.contentWindow?.location.reload(),
  },
};
