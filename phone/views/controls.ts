import { isIOS } from '../engine/world';
import { dateField } from '../modules/dates';
import { happen } from '../screen/events';
import { fit } from '../screen/layout';
import { colorOf } from '../screen/looks';
import { type Kind, propsOf, type View } from '../screen/view';

/* The system's own switches, sliders, date pickers and spinners. */

const natural = (width: number, height: number) => (view: View) => fit(view.box, () => ({ width, height }));

export const toggle: Kind = {
  tag: 'input',
  create: (view) => {
    natural(isIOS ? 51 : 46.67, isIOS ? 31 : 27)(view);
    view.element.addEventListener('change', () =>
      happen(view.family, 'topChange', { value: (view.element as HTMLInputElement).checked }),
    );
  },
  words: ({ disabled, enabled }) => ({
    type: 'checkbox',
    role: 'switch',
    disabled: disabled || enabled === false ? '' : undefined,
  }),
  update: (view) => {
    const { on, value } = propsOf(view);
    (view.element as HTMLInputElement).checked = Boolean(on ?? value);
  },
  commands: {
    setNativeValue: ({ element }, value: boolean) => {
      (element as HTMLInputElement).checked = value;
    },
    setValue: ({ element }, value: boolean) => {
      (element as HTMLInputElement).checked = value;
    },
  },
};

export const slider: Kind<{ value?: number }> = {
  tag: 'input',
  create: (view) => {
    natural(isIOS ? 0 : 32, isIOS ? 40 : 17.67)(view);
    const createListener = (event: string) => () =>
      happen(view.family, event, { value: Number((view.element as HTMLInputElement).value) });
    view.element.addEventListener('pointerdown', createListener('topRNCSliderSlidingStart'));
    view.element.addEventListener('input', createListener('topRNCSliderValueChange'));
    view.element.addEventListener('input', createListener('topChange'));
    view.element.addEventListener('change', createListener('topRNCSliderSlidingComplete'));
  },
  words: ({ minimumValue = 0, maximumValue = 1, step, disabled }) => ({
    type: 'range',
    min: String(minimumValue),
    max: String(maximumValue),
    step: step ? String(step) : 'any',
    disabled: disabled ? '' : undefined,
  }),
  update: (view) => {
    // A browser's slider would start in the middle.
    const { value = 0 } = propsOf(view);
    if (value === view.state.value) return;
    view.state.value = value;
    (view.element as HTMLInputElement).value = String(value);
  },
};

/** The date picker that an iPhone shows within the app. */
export const dates: Kind = {
  tag: 'input',
  create: natural(320, 216),
  update: (view, before) => {
    const { date, mode = 'date' } = propsOf(view);
    if (date === before.date && mode === before.mode) return;
    dateField(view.element as HTMLInputElement, mode, date, (chosen) =>
      happen(view.family, 'topChange', { timestamp: chosen.getTime(), utcOffset: -chosen.getTimezoneOffset() }),
    );
  },
};

export const spinner: Kind = {
  create: (view) =>
    fit(view.box, () => {
      const size = propsOf(view).size === 'large' ? 36 : 20;
      return { width: size, height: size };
    }),
  looks: ({ animating, color }) => ({
    borderRadius: '50%',
    boxShadow: animating === false ? '' : `inset 0 0 0 3px ${colorOf(color) ?? '#999'}`,
  }),
};
