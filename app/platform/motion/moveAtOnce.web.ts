type Value = { __getValue: () => unknown };
type Moved = {
  _animatedView?: unknown;
  _props: { style?: { _style: { transform?: Value; opacity?: Value } } };
  update: () => void;
};
const { default: AnimatedProps } =
  require('react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps') as {
    default: { prototype: Moved };
  };
const { createTransformValue } = require('react-native-web/dist/exports/StyleSheet/preprocess') as {
  createTransformValue: (value: unknown) => string;
};

/**
 * In the browser React draws each step of an animation. What it draws in pieces holds these steps up: a screen stood still
 * halfway while its content was drawn. Here the view has moved before React gets to it.
 */
export const moveAtOnce = () => {
  const { update } = AnimatedProps.prototype;
  AnimatedProps.prototype.update = function () {
    const { _animatedView: view, _props: props } = this;
    if (view instanceof HTMLElement) {
      const { transform, opacity } = props.style?._style ?? {};
      if (transform) view.style.transform = createTransformValue(transform.__getValue());
      if (opacity) view.style.opacity = String(opacity.__getValue());
    }
    update.call(this);
  };
};
