import { screen } from '../screen/size';
import { type Kind, propsOf } from '../screen/view';
import { tellLater } from './tellLater';

/* What leaves room for the system's bars. */

export const safeAreaProvider: Kind = {
  placed: (view, isChanged) => {
    const { insets } = screen;
    const told = JSON.stringify([insets, view.frame]);
    if (!isChanged && told === view.state.told) return;
    view.state.told = told;
    tellLater(view, 'topInsetsChange', { insets, frame: view.frame });
  },
};
export const safeArea: Kind = {
  update: (view) => {
    const props = propsOf(view);
    const { edges, mode = 'padding' } = props;
    (['left', 'top', 'right', 'bottom'] as const).forEach((side, edge) => {
      const across = edge % 2 ? 'Vertical' : 'Horizontal';
      const own =
        Number(props[`${mode}${side[0].toUpperCase()}${side.slice(1)}`] ?? props[mode + across] ?? props[mode]) || 0;
      const how = edges?.[side] ?? 'additive';
      const inset = screen.insets[side];
      const given = how === 'off' ? own : how === 'maximum' ? Math.max(inset, own) : inset + own;
      if (mode === 'margin') view.box.setMargin(edge, given);
      else view.box.setPadding(edge, given);
    });
  },
};
