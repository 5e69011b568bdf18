import { cloneElement, isValidElement, type ReactNode, useState } from 'react';
import {
  type AccessibilityRole,
  type AccessibilityState,
  type GestureResponderEvent,
  TouchableHighlight,
  View,
} from 'react-native';
import { ariaState } from '@/ui/buttons/ariaState';
import { getTestID } from '@/ui/kit/testID/testID';
import { RowRoleContext } from '@/ui/list/rowRole';

export type RowTouchableProps = {
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  testID?: string;
  accessibilityRole?: AccessibilityRole;
  accessibilityState?: AccessibilityState;
};

type Props = RowTouchableProps & { color: string; hoverColor: string; pressedColor: string; children?: ReactNode };

/** Highlights a row while it is pressed or the mouse is over it. */
export const RowTouchable = ({
  color,
  hoverColor,
  pressedColor,
  accessibilityRole = 'button',
  accessibilityState,
  disabled,
  testID,
  children,
  ...rest
}: Props) => {
  const [isHovered, setHovered] = useState(false);
  const hover = { onPointerEnter: () => setHovered(true), onPointerLeave: () => setHovered(false) };
  const role = { accessibilityRole, accessibilityState: { disabled, ...accessibilityState } };
  return (
    <RowRoleContext value={role}>
      <TouchableHighlight
        // Screen readers read the parts of a row one by one. If the row were a single element, automated UI tests couldn't find
        // its parts.
        accessible={false}
        {...hover}
        {...rest}
        {...role}
        {...ariaState(accessibilityState)}
        disabled={disabled}
        style={{ backgroundColor: isHovered && !disabled ? hoverColor : color }}
        testID={getTestID(testID)}
        underlayColor={pressedColor}
      >
        {isValidElement<{ transparent: boolean }>(children) ? (
          cloneElement(children, { transparent: true })
        ) : (
          <View>{children}</View>
        )}
      </TouchableHighlight>
    </RowRoleContext>
  );
};
