import { isIOS } from '../engine/world';

/* The system's own alerts and menus, which cover the app until the user presses a button. */

type Button = { text: string; press: () => void };
let open: HTMLDialogElement | undefined;

export const ask = (title: string | undefined, message: string | undefined, buttons: Button[], cancel?: () => void) => {
  const dialog = document.createElement('dialog');
  dialog.role = 'alertdialog';
  dialog.ariaLabel = title || message || null;
  const close = (then?: () => void) => {
    dialog.remove();
    open = undefined;
    then?.();
  };
  if (title) dialog.append(Object.assign(document.createElement('h2'), { textContent: title }));
  if (message) dialog.append(Object.assign(document.createElement('p'), { textContent: message }));
  for (const { text, press } of buttons) {
    const button = document.createElement('button');
    button.textContent = text;
    button.onclick = () => close(press);
    dialog.append(button);
  }
  dialog.oncancel = (event) => {
    event.preventDefault();
    if (cancel) close(cancel);
  };
  dialog.onclick = ({ target }) => {
    if (target === dialog && cancel) close(cancel);
  };
  document.body.append(dialog);
  dialog.showModal();
  open = dialog;
};
export const closeAlert = () => open?.remove();

type IosAlert = { title?: string; message?: string; buttons?: Record<string, string>[] };
const iosAlerts = {
  alertWithArgs: ({ title, message, buttons = [] }: IosAlert, callback: (key: string) => void) => {
    const named = (buttons.length ? buttons : [{ 0: 'OK' }]).flatMap(Object.entries<string>);
    ask(
      title,
      message,
      named.map(([key, text]) => ({ text, press: () => callback(key) })),
    );
  },
};

type AndroidAlert = { title?: string; message?: string; cancelable?: boolean; items?: string[] } & Record<
  string,
  string | undefined
>;
export const androidButtons = { buttonNeutral: -3, buttonNegative: -2, buttonPositive: -1 };
const androidAlerts = {
  showAlert: (
    { title, message, cancelable, ...labels }: AndroidAlert,
    _fail: (reason: string) => void,
    callback: (action: string, key?: number) => void,
  ) => {
    const buttons = Object.entries(androidButtons).flatMap(([name, key]) => {
      const text = labels[name];
      return text ? [{ text, press: () => callback('buttonClicked', key) }] : [];
    });
    ask(title, message, buttons, cancelable === false ? undefined : () => callback('dismissed'));
  },
};

export const alerts = isIOS ? { AlertManager: iosAlerts } : { DialogManagerAndroid: androidAlerts };
