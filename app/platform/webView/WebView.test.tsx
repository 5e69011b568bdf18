import { fireEvent, render, screen } from '@testing-library/react-native';
import { open } from '@/platform/links/links';
import { WebView } from './WebView';

jest.mock('@/platform/links/links', () => ({ open: jest.fn(async () => {}) }));

const mockInject = jest.fn();
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  return {
    WebView: ({ ref, ...props }: any) => {
      useImperativeHandle(ref, () => ({ injectJavaScript: mockInject }));
      return <View testID="page" {...props} />;
    },
  };
});

/** What a page of this origin hears when the script runs in it. */
const heardBy = (origin: string, script: string) => {
  const heard: string[] = [];
  const window = { dispatchEvent: (event: MessageEvent) => heard.push(event.data) };
  const run = new Function('location', 'window', 'MessageEvent', script);
  run({ origin }, window, function (this: object, _type: string, init: object) {
    Object.assign(this, init);
  });
  return heard;
};

test('only the page itself is heard and answered', () => {
  const onMessage = jest.fn((text, answer) => answer(`"${text}"\n`));
  render(<WebView uri="https://partner.example.com/start" onMessage={onMessage} />);
  const post = (url: string) =>
    fireEvent(screen.getByTestId('page'), 'message', { nativeEvent: { url, data: 'hello' } });

  for (const url of ['https://partner.example.com.evil.example/', 'https://partner.example.com@evil.example', 'null']) {
    post(url);
  }
  expect(onMessage).not.toHaveBeenCalled();

  post('https://partner.example.com/other?page=2');
  const [script] = mockInject.mock.calls[0];
  expect(heardBy('https://partner.example.com', script)).toEqual(['"hello"\n']);
  expect(heardBy('https://evil.example', script)).toEqual([]);
});

test('a page that is heard anywhere is heard where it has led, and what it holds is not', () => {
  const onMessage = jest.fn();
  render(<WebView isHeardAnywhere onMessage={onMessage} uri="https://pay.example.com/start" />);
  const page = screen.getByTestId('page');
  const post = (url: string, data: string) => fireEvent(page, 'message', { nativeEvent: { url, data } });
  const lead = (url: string) => fireEvent(page, 'navigationStateChange', { url });

  post('https://advertisement.example', 'a frame');
  lead('https://bank.example.com/redirect');
  post('https://bank.example.com/check', 'led');
  post('https://pay.example.com/start', 'the page before');
  // A redirect's own address is told after the page has begun to speak.
  post('https://end.example.com', 'early');
  lead('https://end.example.com/done');
  expect(onMessage.mock.calls.map(([text]) => text)).toEqual(['led', 'early']);
});

test('a page goes from one web page to the next, and only a tap leads to another app', () => {
  render(<WebView uri="https://partner.example.com/start" />);
  const page = screen.getByTestId('page');
  const follow = (url: string) => page.props.onShouldStartLoadWithRequest({ url });
  expect(page.props.originWhitelist).toEqual(['*']);
  expect([follow('https://partner.example.com/next'), follow('partner://pay')]).toEqual([true, false]);
  expect(open).not.toHaveBeenCalled();
  fireEvent(page, 'touchEnd');
  expect([follow('partner://pay'), follow('intent://pay#Intent;end')]).toEqual([false, false]);
  expect(jest.mocked(open).mock.calls).toEqual([['partner://pay']]);
});

test('a page tells where it has led, and the app’s own links end there', () => {
  jest.mocked(open).mockClear();
  const onAddress = jest.fn();
  render(<WebView onAddress={onAddress} uri="https://partner.example.com/start" />);
  const page = screen.getByTestId('page');
  fireEvent(page, 'navigationStateChange', { url: 'https://partner.example.com/done' });
  fireEvent(page, 'touchEnd');
  expect(page.props.onShouldStartLoadWithRequest({ url: 'QUILLMOOR://action=done' })).toBe(false);
  expect(onAddress.mock.calls).toEqual([['https://partner.example.com/done'], ['quillmoor://action=done']]);
  expect(open).not.toHaveBeenCalled();
});

/** A page whose fields come one by one, as a framework draws them. */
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
  // A browser has them on the prototype.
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
    addEventListener: (_type: string, tell: () => void) => {
      change = tell;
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

test('a page tells what is entered in it, gets it back after a kill, and nobody else hears of that', () => {
  const [onInput, onMessage] = [jest.fn(), jest.fn()];
  const show = (entries?: string) => {
    render(
      <WebView entries={entries} onInput={onInput} onMessage={onMessage} uri="https://partner.example.com/start" />,
    );
    const page = startPage('radio', 'password', 'checkbox', 'textarea');
    page.run(screen.getByTestId('page').props.injectedJavaScript);
    page.drawAll();
    return page;
  };
  const first = show();
  Object.assign(first.fields[1], { value: 'secret' });
  Object.assign(first.fields[2], { checked: true });
  Object.assign(first.fields[3], { value: `Five "runs"` });
  first.change();
  fireEvent(screen.getByTestId('page'), 'message', {
    nativeEvent: { url: 'https://partner.example.com/start', data: first.posted[0] },
  });
  const [[entries]] = onInput.mock.calls;
  expect(entries).not.toContain('secret');
  expect(onMessage).not.toHaveBeenCalled();

  screen.unmount();
  const { fields } = show(entries);
  expect(fields.map(({ checked, value }) => checked || value)).toEqual(['', '', true, 'Five "runs"']);
});

describe('a text that came from outside', () => {
  const show = () => {
    render(<WebView html="<p>Terms</p><script>steal()</script>" />);
    return screen.getByTestId('page').props;
  };
  const tap = () => fireEvent(screen.getByTestId('page'), 'touchEnd');

  test('runs no scripts and reaches no files', () => {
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
    jest.mocked(open).mockClear();
    const { onShouldStartLoadWithRequest } = show();
    if (isTapped) tap();
    expect(onShouldStartLoadWithRequest(request)).toBe(isLoaded);
    expect(jest.mocked(open).mock.calls).toEqual(isOpened ? [[request.url]] : []);
  });

  test('tells when its end is seen, and still runs no scripts of its own', () => {
    const onEndSeen = jest.fn();
    const html = '<p>Terms</p><script>steal()</script>';
    render(<WebView html={html} onEndSeen={onEndSeen} />);
    const { source, javaScriptEnabled } = screen.getByTestId('page').props;
    const [, nonce] = /script-src 'nonce-(\w{10,})'/.exec(source.html) ?? [];
    expect([javaScriptEnabled, source.html.split(`<script nonce="${nonce}">`).length]).toEqual([true, 2]);
    for (const data of ['hello', 'scrolledToBottom']) {
      fireEvent(screen.getByTestId('page'), 'message', { nativeEvent: { data } });
    }
    expect(onEndSeen).toHaveBeenCalledTimes(1);
  });
});
