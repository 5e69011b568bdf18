import { crashLogger } from '@/core/errors/crashLogger';
import { WebSocketUrl } from '@/core/server/endpoints';
import { reach } from '@/core/server/reach';
import { withoutNulls } from '@/core/server/withoutNulls';

type ConnectionOptions = {
  accessToken?: string;
  /** The device's id. */
  uuid?: string;
  /** Hears every event that the server sends. */
  onMessage: (event: any) => void;
  /** The line stands after one that broke, or that was never there. What happened meanwhile was told to nobody. */
  onReopen?: () => void;
};

/** The codes of a broken line. The second is an iPhone's, and that of a server that goes away for a moment. */
const LOST = [1006, 1001];

export const getConnectUri = (accessToken?: string, uuid?: string) =>
  accessToken && uuid ? `${WebSocketUrl}GetConnection?accessToken=${accessToken}&uuid=${uuid}` : undefined;

/** The one connection over which the server tells at once what happens. The app shows it nothing but typing. */
export class WS {
  /** The socket that was opened last, also when it is closed by now. */
  ws?: WebSocket;
  reconnectTimer?: ReturnType<typeof setTimeout>;
  reconnectTimout = 10_000;
  shouldKeepAlive = true;
  keepAliveInterval?: ReturnType<typeof setInterval>;
  keepAliveDelay = 30_000;
  accessToken?: string;
  uuid?: string;
  onMessage: ConnectionOptions['onMessage'] = () => undefined;
  onReopen?: ConnectionOptions['onReopen'];

  connect(options: ConnectionOptions) {
    Object.assign(this, options);
    if (this.ws) this.reConnect();
    else this.handleWebSocketSetup();
  }

  /** Opens a socket that was closed again, but never the first one. */
  check(options: ConnectionOptions) {
    Object.assign(this, options);
    this.reConnect();
  }

  close() {
    clearInterval(this.keepAliveInterval);
    clearTimeout(this.reconnectTimer);
    if (!this.ws) return;
    // A socket still reports while it closes: what it says is for a user who may be gone, and its error would reconnect.
    this.ws.onopen = this.ws.onmessage = this.ws.onerror = this.ws.onclose = null;
    this.ws.close();
  }

  /** What can't be sent now is dropped. */
  send(text: string) {
    if (this.ws?.readyState === WebSocket.OPEN) this.ws.send(text);
  }

  private reConnect() {
    if (this.ws && this.ws.readyState >= WebSocket.CLOSING) this.handleWebSocketSetup();
  }

  private handleWebSocketSetup() {
    const address = getConnectUri(this.accessToken, this.uuid);
    if (!address) return;
    this.close();
    const isFirst = !this.ws;
    this.ws = new WebSocket(reach(address));
    this.ws.onopen = () => {
      clearTimeout(this.reconnectTimer);
      if (this.shouldKeepAlive) this.keepAlive();
      if (!isFirst) this.onReopen?.();
    };
    this.ws.onmessage = ({ data }) => {
      try {
        this.onMessage(withoutNulls(JSON.parse(data)));
      } catch (error) {
        crashLogger.log('Error parsing websocket message');
        crashLogger.recordError(error);
      }
    };
    this.ws.onerror = () => this.tryAgainLater();
    this.ws.onclose = ({ code }) => {
      // For Android a lost connection is an error. Others only tell it from one that the server has ended.
      if (LOST.includes(code)) this.tryAgainLater();
      // The server takes none for a token that has expired, and there may be a new one by now.
      else if (address !== getConnectUri(this.accessToken, this.uuid)) this.reConnect();
    };
  }

  private tryAgainLater() {
    this.close();
    this.reconnectTimer = setTimeout(() => this.reConnect(), this.reconnectTimout);
  }

  private keepAlive() {
    clearInterval(this.keepAliveInterval);
    this.keepAliveInterval = setInterval(() => this.send(''), this.keepAliveDelay);
  }
}

const socket = new WS();

/** What the epics have of the socket. */
export const Ws = {
  connect: (options: ConnectionOptions) => socket.connect(options),
  check: (options: ConnectionOptions) => socket.check(options),
  close: () => socket.close(),
  send: (record: object) => socket.send(JSON.stringify(record)),
};

declare module '@/core/store/state' {
  interface Services {
    Ws: typeof Ws;
  }
}
