/* The system's own alerts, which lie over the app until a button is pressed. */

type Alert = { texts: string[]; buttons: Record<string, () => void> };
let open: Alert[] = [];

const show = (
  title: string | undefined,
  message: string | undefined,
  buttons: [label: string, press: () => void][],
) => {
  const alert: Alert = { texts: [title, message].filter((text) => text !== undefined), buttons: {} };
  for (const [label, press] of buttons) {
    alert.buttons[label] = () => {
      open = open.filter((one) => one !== alert);
      press();
    };
  }
  open.push(alert);
};

export const alertTexts = () => open.flatMap(({ texts, buttons }) => [...texts, ...Object.keys(buttons)]);
/** Has the last alert such a button, it is pressed. */
export const pressInAlert = (label: string) => {
  const press = open.at(-1)?.buttons[label];
  press?.();
  return press !== undefined;
};
/** They go with the app's activity. */
export const closeAlerts = () => {
  open = [];
};

type IosAlert = { title?: string; message?: string; buttons?: Record<string, string>[] };
export const iosAlerts = {
  alertWithArgs: ({ title, message, buttons = [] }: IosAlert, tell: (key: string) => void) => {
    const named = (buttons.length ? buttons : [{ 0: 'OK' }]).flatMap(Object.entries<string>);
    show(
      title,
      message,
      named.map(([key, label]) => [label, () => tell(key)]),
    );
  },
};

type AndroidAlert = Partial<
  Record<'title' | 'message' | 'buttonNegative' | 'buttonNeutral' | 'buttonPositive', string>
>;
export const androidButtons = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };
export const androidAlerts = {
  showAlert: (
    { title, message, ...labels }: AndroidAlert,
    _fail: (reason: string) => void,
    tell: (action: string, key: number) => void,
  ) =>
    show(
      title,
      message,
      Object.entries(androidButtons).flatMap(([name, key]) => {
        const label = labels[name as keyof typeof androidButtons];
        return label ? [[label, () => tell('buttonClicked', key)]] : [];
      }),
    ),
};
