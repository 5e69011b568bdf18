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
 * Applies each step of an animation directly to the page. In browsers, React renders these steps, and they wait while it
 * renders other content in parts: a screen used to stop halfway while its content rendered.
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
