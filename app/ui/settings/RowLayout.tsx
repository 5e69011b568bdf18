/*
 * Builds one settings row from its content and from the parts that a look supplies. The inside of
 * the row is laid out first, and then it gets either a plain `View` or the look's `Touchable`
 * around it. The state of the switch isn't kept here: a moved switch is only reported through
 * `onToggleSwitch`, and the caller has to pass the new `isOn`.
 */
import type { ComponentType, ReactElement, ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { IconDefinition } from '@/common/theme/types';
import { buttonIcons } from '@/ui/buttons/images';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ItemValue } from '@/ui/list/ItemValue';
import { ListItem, type ListItemSize } from '@/ui/list/ListItem';
import type { RowTouchableProps } from '@/ui/list/RowTouchable';
import { getIconColor } from '@/ui/navbar/themeColorGetters';
import { BetaTag } from '@/ui/settings/BetaTag';
import type { SettingsRowContent } from '@/ui/settings/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const IDS = TEST_ID.SETTINGS_ITEM;

/**
 * `isOn` is separate from `text` because the looks encode a switch's value differently, one as a
 * boolean and one as the string "true".
 */
type Props = SettingsRowContent & {
  title?: string;
  picture?: ImageSourcePropType;
  glyph?: IconDefinition;
  text?: string;
  isOn: boolean;
  onToggleSwitch?: (isOn: boolean) => void;
  size: ListItemSize;
  ground: string;
  lineStyle?: StyleProp<ViewStyle>;
  Touchable: ComponentType<RowTouchableProps & { children: ReactElement }>;
  Title: ComponentType<{ children?: ReactNode }>;
  Arrow: ComponentType;
};

/** The layout that the settings rows of both looks share. */
export const RowLayout = ({
  title = '',
  picture,
  glyph,
  tintColor,
  withoutTintColor,
  description,
  betaFeature,
  text,
  valueMargin,
  rightIcon,
  hasWarning,
  switchType,
  isOn,
  onToggleSwitch,
  renderValueOnly,
  disabled,
  onPress,
  testID,
  size,
  ground,
  lineStyle,
  Touchable,
  Title,
  Arrow,
}: Props) => {
  const iconColor = getIconColor(useTheme());
  // Without a usable `testID` the id is built from the title, so two rows with the same title
  // would share it.
  const id = getTestID(testID) ?? getTestID(IDS.BUTTON, title);
  // `renderValueOnly` wins over `switchType`: with both set, the row shows its text and has
  // neither switch nor arrow. With neither set, it shows the text and an arrow.
  const hasSwitch = switchType && !renderValueOnly;
  // Empty strings are turned into false with `!!`, because React Native doesn't allow a bare
  // string directly in a `View`. A picture without `tintColor` gets the theme's colour here, while
  // a glyph passes `tintColor` on as it is. The switch's test id contains its state, such as
  // "News-true", so it changes when the switch moves.
  const row = (
    <ListItem size={size} transparent>
      <View style={[styles.line, lineStyle]}>
        {picture && (
          <Image
            resizeMode="contain"
            source={picture}
            style={[styles.picture, !withoutTintColor && { tintColor: tintColor ?? iconColor }]}
          />
        )}
        {glyph && (
          <View style={styles.glyph}>
            <Icon color={tintColor} icon={glyph} />
          </View>
        )}
        <View style={styles.texts}>
          <View style={styles.title}>
            <Title>{title}</Title>
            {betaFeature && <BetaTag />}
          </View>
          {!!description && <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>}
        </View>
        {!hasSwitch && !!text && (
          <View style={styles.value}>
            <ItemValue noMargin={!valueMargin} testID={getTestID(IDS.VALUE, title)} text={text} />
          </View>
        )}
        {hasWarning && <Image accessibilityLabel="Warning" source={buttonIcons.warning} style={styles.warning} />}
        {rightIcon && <Image resizeMode="contain" source={rightIcon} style={styles.rightIcon} />}
        {hasSwitch && (
          <SwitchTheme
            accessibilityLabel={title}
            onValueChange={onToggleSwitch}
            testID={getTestID(IDS.SWITCH, `${title}-${isOn}`)}
            value={isOn}
          />
        )}
        {!switchType && !renderValueOnly && (
          <View style={styles.arrow}>
            <Arrow />
          </View>
        )}
      </View>
    </ListItem>
  );
  // A row with a switch isn't a button, because a switch can't be inside a button. A row that only shows its value can't be
  // pressed.
  if (switchType || renderValueOnly) {
    // Here `disabled` only dims the row, so a switch in it still works. The ground colour is set
    // in this branch only, since `Touchable` isn't given it.
    return (
      <View style={[{ backgroundColor: ground }, disabled && styles.disabled]} testID={id}>
        {row}
      </View>
    );
  }
  return (
    <View style={disabled && styles.disabled}>
      <Touchable disabled={disabled} onPress={onPress} testID={id}>
        {row}
      </Touchable>
    </View>
  );
};

/**
 * The texts take the free width, and a long value can't take more than half of the line.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  picture: { width: 20, height: 20, marginRight: 12 },
  glyph: { marginRight: 12 },
  texts: { flex: 1, marginRight: 8 },
  title: { flexDirection: 'row', alignItems: 'center' },
  description: { marginTop: 2, fontSize: 12, lineHeight: 16, color: colorTable.colors.gray },
  value: { flexShrink: 1, maxWidth: '50%' },
  arrow: { marginLeft: 4 },
  warning: { width: 18, height: 18, marginHorizontal: 8, tintColor: colorTable.colors.inputError },
  rightIcon: { width: 15, height: 18, marginHorizontal: 8 },
  disabled: { opacity: 0.5 },
});
