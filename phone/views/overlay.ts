import { screen } from '../screen/size';
import { type Kind, propsOf } from '../screen/view';
import { tellLater } from './tellLater';

/** A window over the app's own. */
export const overlay: Kind = {
  isWindow: true,
  create: (view) => {
    document.body.append(view.element);
    view.element.style.position = 'fixed';
    tellLater(view, 'topShow');
  },
  looks: ({ visible }) => ({ display: visible === false ? 'none' : '' }),
  words: () => ({ role: 'dialog', 'aria-modal': 'true' }),
  update: (view, before) => {
    const { box } = view;
    const { visible } = propsOf(view);
    if (visible === false && before.visible) tellLater(view, 'topDismiss');
    if (visible && before.visible === false) tellLater(view, 'topShow');
    box.setPositionType(2);
    box.setWidth(screen.width);
    box.setHeight(screen.height);
  },
};
