import { crashLogger } from '@/core/errors/crashLogger';
import { WebSocketUrl } from '@/core/server/endpoints';
import { reach } from '@/core/server/reach';
import { withoutNulls } from '@/core/server/withoutNulls';

type ConnectionOptions = {
  accessToken?: string;
  /** The id of this installation of the app. */
  uuid?: string;
  /** Called with each event from the server. */
  onMessage: (event: any) => void;
  /** Called when a connection opens after an earlier one was lost or failed. Events may have been missed meanwhile. */
  onReopen?: () => void;
};

/** The close codes of a lost connection. iPhones report 1001, and so does a server that restarts. */
const LOST = [1006, 1001];

export const getConnectUri = (accessToken?: string, uuid?: string) =>
  accessToken && uuid ? `${WebSocketUrl}GetConnection?accessToken=${accessToken}&uuid=${uuid}` : undefined;

/** The connection over which the server reports events at once. The app only sends it typing notifications. */
export class WS {
  /** The last socket, even if it is closed. */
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

  /** Reopens a closed socket, but never opens the first one. */
  check(options: ConnectionOptions) {
    Object.assign(this, options);
    this.reConnect();
  }

  close() {
    clearInterval(this.keepAliveInterval);
    clearTimeout(this.reconnectTimer);
    if (!this.ws) return;
    // Remove the listeners, since a closing socket still reports events. They would be handled for the next user, and an error
    // would reopen the connection.
    this.ws.onopen = this.ws.onmessage = this.ws.onerror = this.ws.onclose = null;
    this.ws.close();
  }

  /** Sends a message. Drops it if the socket isn't open. */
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
      // The close code says whether the connection was lost or the server has closed it. Only Android also triggers
      // `onerror` after a lost connection.
      if (LOST.includes(code)) this.tryAgainLater();
      // The server closes connections with an expired token. Reconnecting with the same token would fail, so only do it
      // if the address contains a new one.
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

/** The functions of the socket that epics use. */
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
