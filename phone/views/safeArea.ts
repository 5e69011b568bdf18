import { whenPlaced } from '../screen/layout';
import { screen } from '../screen/size';
import { type Kind, propsOf, type View } from '../screen/view';
import { reportLater } from './reportLater';

/* Keeps views away from the system's bars. */

const topOf = ({ kind, frame, parent }: View): number =>
  kind.isWindow || !parent ? 0 : (frame?.y ?? 0) + topOf(parent);
/** The parts of a provider that the bars cover. If it ends above the keyboard, the bottom bar doesn't cover it. */
const insetsOf = (provider: View) => {
  const { insets, height } = screen;
  const top = topOf(provider);
  const below = height - top - (provider.frame?.height ?? height);
  return { ...insets, top: Math.max(insets.top - top, 0), bottom: Math.max(insets.bottom - Math.max(below, 0), 0) };
};
const providerOf = (view?: View): View | undefined =>
  !view || view.kind === safeAreaProvider ? view : providerOf(view.parent);

const areas = new Set<View>();
const leaveRoom = (view: View) => view.family.view === view && safeArea.update?.(view, view.node.props);

export const safeAreaProvider: Kind<{ reported?: string }> = {
  placed: (view, isChanged) => {
    const insets = insetsOf(view);
    const current = JSON.stringify([insets, view.frame]);
    if (!isChanged && current === view.state.reported) return;
    view.state.reported = current;
    reportLater(view, 'topInsetsChange', { insets, frame: view.frame });
    // The views in this provider need another padding, for example in a sheet that opened while the keyboard was closing.
    whenPlaced(() => areas.forEach(leaveRoom));
  },
};
export const safeArea: Kind = {
  create: (view) => void areas.add(view),
  remove: (view) => void areas.delete(view),
  // The provider's own position is known only after the layout.
  placed: (view) => whenPlaced(() => leaveRoom(view)),
  update: (view) => {
    const props = propsOf(view);
    const provider = providerOf(view);
    const insets = provider ? insetsOf(provider) : screen.insets;
    const { edges, mode = 'padding' } = props;
    (['left', 'top', 'right', 'bottom'] as const).forEach((side, edge) => {
      const across = edge % 2 ? 'Vertical' : 'Horizontal';
      const own =
        Number(props[`${mode}${side[0].toUpperCase()}${side.slice(1)}`] ?? props[mode + across] ?? props[mode]) || 0;
      const how = edges?.[side] ?? 'additive';
      const inset = insets[side];
      const given = how === 'off' ? own : how === 'maximum' ? Math.max(inset, own) : inset + own;
      if (mode === 'margin') view.box.setMargin(edge, given);
      else view.box.setPadding(edge, given);
    });
  },
};
