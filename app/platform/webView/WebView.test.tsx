import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { open, openPage } from '@/platform/links/links';
import type { WebPage } from './types';
import { WebView } from './WebView';

jest.mock('@/platform/links/links', () => ({ open: jest.fn(async () => {}), openPage: jest.fn(async () => {}) }));

const mockInject = jest.fn();
const mockGoBack = jest.fn();
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  return {
    WebView: ({ ref, ...props }: any) => {
      useImperativeHandle(ref, () => ({ injectJavaScript: mockInject, goBack: mockGoBack }));
      return <View testID="page" {...props} />;
    },
  };
});

beforeEach(() => jest.clearAllMocks());

const PARTNER = 'https://partner.example.com/start';
const draw = (props?: Partial<WebPage>) => (
  <WebView renderFailure={(retry) => <Text onPress={retry}>Try again</Text>} uri={PARTNER} {...props} />
);
const view = () => screen.getByTestId('page');
const tap = () => fireEvent(view(), 'touchEnd');

/** The messages that a page of this origin receives when the script runs in it. */
const heardBy = (origin: string, script: string) => {
  const heard: string[] = [];
  const window = { dispatchEvent: (event: MessageEvent) => heard.push(event.data) };
  const run = new Function('location', 'window', 'MessageEvent', script);
  run({ origin }, window, function (this: object, _type: string, init: object) {
    Object.assign(this, init);
  });
  return heard;
};

test('accepts messages only from the page itself, and replies only to it', () => {
  const onMessage = jest.fn((text, answer) => answer(`"${text}"\n`));
  render(draw({ onMessage }));
  const post = (url: string) => fireEvent(view(), 'message', { nativeEvent: { url, data: 'hello' } });

  for (const url of ['https://partner.example.com.evil.example/', 'https://partner.example.com@evil.example', 'null']) {
    post(url);
  }
  expect(onMessage).not.toHaveBeenCalled();

  post('https://partner.example.com/other?page=2');
  const [script] = mockInject.mock.calls[0];
  expect(heardBy('https://partner.example.com', script)).toEqual(['"hello"\n']);
  expect(heardBy('https://evil.example', script)).toEqual([]);
});

test('with `isHeardAnywhere`, accepts messages from the current page, but not from frames or earlier pages', () => {
  const onMessage = jest.fn();
  render(draw({ isHeardAnywhere: true, onMessage, uri: 'https://pay.example.com/start' }));
  const page = view();
  const post = (url: string, data: string) => fireEvent(page, 'message', { nativeEvent: { url, data } });
  const lead = (url: string) => fireEvent(page, 'navigationStateChange', { url });

  post('https://advertisement.example', 'a frame');
  lead('https://bank.example.com/redirect');
  post('https://bank.example.com/check', 'led');
  post('https://pay.example.com/start', 'the page before');
  // After a redirect, the page may send messages before its address is reported.
  post('https://end.example.com', 'early');
  lead('https://end.example.com/done');
  expect(onMessage.mock.calls.map(([text]) => text)).toEqual(['led', 'early']);
});

test('a page can open other web pages, and other apps only after a tap', () => {
  render(draw());
  const follow = (url: string) => view().props.onShouldStartLoadWithRequest({ url });
  expect(view().props.originWhitelist).toEqual(['*']);
  expect([follow('https://partner.example.com/next'), follow('partner://pay')]).toEqual([true, false]);
  expect(open).not.toHaveBeenCalled();
  tap();
  expect([follow('partner://pay'), follow('intent://pay#Intent;end')]).toEqual([false, false]);
  expect(jest.mocked(open).mock.calls).toEqual([['partner://pay']]);
});

test("reports each address that a page reaches, and doesn't open the app's own links", () => {
  const onAddress = jest.fn();
  render(draw({ onAddress }));
  const page = view();
  fireEvent(page, 'navigationStateChange', { url: 'https://partner.example.com/done' });
  tap();
  expect(page.props.onShouldStartLoadWithRequest({ url: 'QUILLMOOR://action=done' })).toBe(false);
  expect(onAddress.mock.calls).toEqual([['https://partner.example.com/done'], ['quillmoor://action=done']]);
  expect(open).not.toHaveBeenCalled();
});

const GYM = 'https://gym.example';
test.each([
  ['stays on its own site', {}, { url: 'https://shop.example.com' }, true],
  ['shows other sites outside, where they may do less', {}, { url: GYM }, false],
  ['tells the sites of a country apart', { uri: 'https://club.co.uk' }, { url: 'https://gym.co.uk' }, false],
  ['sends forms to other sites', {}, { url: GYM, navigationType: 'formsubmit' }, true],
  ['has its way back to other sites', {}, { url: GYM, navigationType: 'backforward' }, true],
  ['holds frames of other sites', {}, { url: GYM, isTopFrame: false }, true],
  ['on which somebody pays leads to the bank', { isHeardAnywhere: true }, { url: GYM }, true],
  ['on which somebody signs in leads to who knows them', { onAddress: jest.fn() }, { url: GYM }, true],
])('a page %s', (_what, props, request, isLoaded) => {
  render(draw(props));
  const { onShouldStartLoadWithRequest } = view().props;
  // Without a tap, a page may go to other sites, for example in a redirect from "http" to "https".
  expect(onShouldStartLoadWithRequest(request)).toBe(true);
  tap();
  expect(onShouldStartLoadWithRequest(request)).toBe(isLoaded);
  expect(jest.mocked(openPage).mock.calls).toEqual(isLoaded ? [] : [[request.url]]);
});

test('a link for a new window opens outside the app, and the page stays', () => {
  render(draw({ isHeardAnywhere: true }));
  const ask = (targetUrl: string) => fireEvent(view(), 'openWindow', { nativeEvent: { targetUrl } });
  ask(`${GYM}/advertisement`);
  tap();
  for (const url of ['about:blank', `${GYM}/terms`]) ask(url);
  expect(jest.mocked(openPage).mock.calls).toEqual([[`${GYM}/terms`]]);
  expect(open).not.toHaveBeenCalled();
});

test("opens a bank's app, or its web page if the app isn't installed", async () => {
  render(draw({ isHeardAnywhere: true }));
  const page = `S.browser_fallback_url=${encodeURIComponent(`${GYM}/app?id=1`)}`;
  const follow = async (details: string) => {
    tap();
    const url = `intent://confirm/7?a=b#Intent;${details};end`;
    expect(view().props.onShouldStartLoadWithRequest({ url })).toBe(false);
    await new Promise(setImmediate);
    return [open, openPage].flatMap((way) => jest.mocked(way).mock.calls.splice(0).flat());
  };
  expect(await follow(`scheme=bank;package=com.bank;${page}`)).toEqual(['bank://confirm/7?a=b']);
  jest.mocked(open).mockRejectedValueOnce(new Error('No Activity found to handle Intent'));
  expect(await follow(`scheme=bank;${page}`)).toEqual(['bank://confirm/7?a=b', `${GYM}/app?id=1`]);
  expect(await follow('scheme=file')).toEqual([]);
});

test('provides a way back only while the page has a history', () => {
  const onWayBack = jest.fn();
  render(draw({ onWayBack }));
  const lead = (canGoBack: boolean) => fireEvent(view(), 'navigationStateChange', { url: PARTNER, canGoBack });
  lead(true);
  onWayBack.mock.lastCall?.[0]();
  expect(mockGoBack).toHaveBeenCalledTimes(1);
  lead(false);
  expect(onWayBack).toHaveBeenLastCalledWith(undefined);
});

test.each([
  ['an iPhone has ended it', () => fireEvent(view(), 'contentProcessDidTerminate')],
  ['Android has ended it', () => fireEvent(view(), 'renderProcessGone')],
  ['it couldn’t be loaded', () => act(() => view().props.renderError().props.children.props.onPress())],
])('a page restarts with the latest entries after %s', (_why, restart) => {
  const [onInput, onWayBack] = [jest.fn(), jest.fn()];
  render(draw({ entries: '[["text","early"]]', onInput, onWayBack }));
  screen.rerender(draw({ entries: '[["text","late"]]', onInput, onWayBack }));
  expect(view().props.injectedJavaScript).toContain('early');
  restart();
  expect(view().props.injectedJavaScript).toContain('late');
  // The new page has no history yet, and may take long to load.
  expect(onWayBack.mock.calls).toEqual([[]]);
});

/** A page whose fields appear one after the other, as a framework renders them. */
const startPage = (...types: string[]) => {
  class Field {
    checked = false;
    value = '';
    constructor(readonly type: string) {}
    click() {
      this.checked = !this.checked;
    }
    dispatchEvent() {}
  }
  // In a browser, this property is on the prototype.
  Object.defineProperty(Field.prototype, 'value', {
    set(this: Field, value: string) {
      Object.defineProperty(this, 'value', { value, writable: true, configurable: true });
    },
  });
  const fields: Field[] = [];
  const posted: string[] = [];
  let change = () => {};
  let draw = () => {};
  const world = {
    addEventListener: (_type: string, listener: () => void) => {
      change = listener;
    },
    document: { querySelectorAll: () => fields },
    Event: class {},
    MutationObserver: class {
      constructor(see: () => void) {
        draw = see;
      }
      observe() {}
      disconnect() {
        draw = () => {};
      }
    },
    ReactNativeWebView: { postMessage: (text: string) => posted.push(text) },
  };
  return {
    fields,
    posted,
    run: (script: string) => new Function(...Object.keys(world), script)(...Object.values(world)),
    change: () => change(),
    drawAll: () => {
      for (const type of types) {
        fields.push(new Field(type));
        draw();
      }
    },
  };
};

test("reports a page's entries without passwords, restores them, and doesn't pass them on as messages", () => {
  const [onInput, onMessage] = [jest.fn(), jest.fn()];
  const show = (entries?: string) => {
    render(draw({ entries, onInput, onMessage }));
    const page = startPage('radio', 'password', 'checkbox', 'textarea');
    page.run(view().props.injectedJavaScript);
    page.drawAll();
    return page;
  };
  const first = show();
  Object.assign(first.fields[1], { value: 'secret' });
  Object.assign(first.fields[2], { checked: true });
  Object.assign(first.fields[3], { value: `Five "runs"` });
  first.change();
  fireEvent(view(), 'message', {
    nativeEvent: { url: 'https://partner.example.com/start', data: first.posted[0] },
  });
  const [[entries]] = onInput.mock.calls;
  expect(entries).not.toContain('secret');
  expect(onMessage).not.toHaveBeenCalled();

  screen.unmount();
  const { fields } = show(entries);
  expect(fields.map(({ checked, value }) => checked || value)).toEqual(['', '', true, 'Five "runs"']);
});

describe('an HTML text from an external source', () => {
  const show = () => {
    render(<WebView html="<p>Terms</p><script>steal()</script>" />);
    return view().props;
  };

  test("runs no scripts and can't access files", () => {
    expect(show()).toMatchObject({ javaScriptEnabled: false, allowFileAccess: false });
  });

  test.each([
    ['shows itself', false, { url: 'about:blank' }, true, false],
    ['opens a link that is tapped', true, { url: 'https://example.com' }, false, true],
    ['opens an e-mail that is tapped', true, { url: 'mailto:a@example.com' }, false, true],
    ['goes nowhere by itself', false, { url: 'https://example.com' }, false, false],
    ['starts no other app', true, { url: 'intent://pay#Intent;end' }, false, false],
    ['holds no frames', true, { url: 'https://example.com', isTopFrame: false }, false, false],
  ])('%s', (_what, isTapped, request, isLoaded, isOpened) => {
    const { onShouldStartLoadWithRequest } = show();
    if (isTapped) tap();
    expect(onShouldStartLoadWithRequest(request)).toBe(isLoaded);
    expect(jest.mocked(open).mock.calls).toEqual(isOpened ? [[request.url]] : []);
  });

  test("reports that its end was seen, and still doesn't run its own scripts", () => {
    const onEndSeen = jest.fn();
    const html = '<p>Terms</p><script>steal()</script>';
    render(<WebView html={html} onEndSeen={onEndSeen} />);
    const { source, javaScriptEnabled } = view().props;
    const [, nonce] = /script-src 'nonce-(\w{10,})'/.exec(source.html) ?? [];
    expect([javaScriptEnabled, source.html.split(`<script nonce="${nonce}">`).length]).toEqual([true, 2]);
    for (const data of ['hello', 'scrolledToBottom']) {
      fireEvent(view(), 'message', { nativeEvent: { data } });
    }
    expect(onEndSeen).toHaveBeenCalledTimes(1);
  });
});
