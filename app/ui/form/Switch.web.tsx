/*
 * Builds the switch for browsers from a real checkbox, which brings keyboard use with it. It is
 * controlled: `checked` follows `value`, and a click only reports the wanted state through
 * `onValueChange`. The colour for "on" reaches the stylesheet as the variable `--on`.
 */
import type { CSSProperties } from 'react';
import type { SwitchProps } from 'react-native';

/**
 * The knob travels what the track leaves free: 51 - 2 * 2 (padding) - 27 (knob) = 20px. Change
 * these numbers together.
 */
const css = `
  .switch { appearance: none; flex: none; box-sizing: border-box; width: 51px; height: 31px; margin: 0; padding: 2px; border-radius: 16px; background: #e5e5ea; cursor: pointer; transition: background .2s }
  .switch::before { content: ''; display: block; width: 27px; height: 27px; border-radius: 50%; background: #fff; box-shadow: 0 2px 5px #00000033; transition: transform .2s }
  .switch:checked { background: var(--on) }
  .switch:checked::before { transform: translateX(20px) }
  .switch:disabled { opacity: .4; cursor: default }
`;

/** A checkbox that looks like the switch on phones. */
export const Switch = ({ value = false, onValueChange, disabled, testID, trackColor, ...rest }: SwitchProps) => (
  <>
    <style href="switch" precedence="default">
      {css}
    </style>
    <input
      aria-checked={value}
      aria-label={rest.accessibilityLabel}
      checked={value}
      className="switch"
      data-testid={testID}
      disabled={disabled ?? false}
      onChange={({ target }) => onValueChange?.(target.checked)}
      role="switch"
      style={{ '--on': trackColor?.true } as CSSProperties}
      type="checkbox"
    />
  </>
);
