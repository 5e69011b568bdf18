import { useState } from 'react';
import { type DimensionValue, View } from 'react-native';
import { Control } from '@/feature/signIn/enterprise/components/Control';

type Props<Id extends string> = {
  controls?: readonly { id: Id; text: string; disabled?: boolean }[];
  /** The segment that is selected first. */
  preSelect?: Id;
  onPress: (id: Id) => void;
  height?: number;
  width?: DimensionValue;
  /** The maximum width of each segment. */
  maxWidth?: number;
  fontSize?: number;
  activeTextColor: string;
  inactiveTextColor: string;
  activeColor: string;
  inactiveColor: string;
  borderColor: string;
  borderWidth?: number;
  borderRadius?: number;
};

/** A row of segments. One of them is selected. */
export function TabbedBar<Id extends string>({
  controls = [],
  preSelect,
  onPress,
  height,
  width,
  maxWidth,
  fontSize,
  activeTextColor,
  inactiveTextColor,
  activeColor,
  inactiveColor,
  borderColor,
  borderWidth = 1,
  borderRadius = 4,
}: Props<Id>) {
  const [selected, select] = useState(preSelect);
  const left = { borderTopLeftRadius: borderRadius, borderBottomLeftRadius: borderRadius };
  const right = { borderTopRightRadius: borderRadius, borderBottomRightRadius: borderRadius };
  return (
    <View accessibilityRole="tablist" style={{ flexDirection: 'row', justifyContent: 'center', height, width }}>
      {controls.map(({ id, text, disabled }, index) => {
        const isFirst = index === 0;
        const isLast = !isFirst && index === controls.length - 1;
        const isSelected = id === selected;
        return (
          <Control
            key={id}
            {...(isFirst && left)}
            {...(isLast && right)}
            borderColor={borderColor}
            borderLeftWidth={isLast ? 0 : borderWidth}
            borderRightWidth={isFirst ? 0 : borderWidth}
            borderWidth={borderWidth}
            btnColor={isSelected ? activeColor : inactiveColor}
            disabled={disabled}
            fontSize={fontSize}
            isSelected={isSelected}
            maxWidth={maxWidth}
            minWidth={`${100 / controls.length}%`}
            onPress={() => {
              select(id);
              onPress(id);
            }}
            text={text}
            textColor={isSelected ? activeTextColor : inactiveTextColor}
          />
        );
      })}
    </View>
  );
}
