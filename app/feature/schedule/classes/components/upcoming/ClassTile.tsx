import { LinearGradient } from 'expo-linear-gradient';
import isEqual from 'fast-deep-equal';
import { memo } from 'react';
import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity } from '@/common/theme/colorUtils';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import type { Action } from '@/core/store/action';
import { useTileSize } from '@/feature/schedule/classes/components/upcoming/useTileSize';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { linkProps } from '@/ui/text/linkProps';
import { Cp, H4, Scp } from '@/ui/text/Typography';

export type TileButton = {
  text: string;
  /** The text colour, if the class can't be booked. */
  color?: string;
  /** True to show a check mark after the text. */
  isBooked?: boolean;
  isLong?: boolean;
  disabled?: boolean;
};

type Props = {
  name: string;
  /** Shown above the name. */
  level?: string;
  time: string;
  /** The trainer and the number of attendees. */
  details: string[];
  /** The URL of the picture. */
  picture?: string;
  /** Shown if `picture` is missing. */
  defaultPicture?: ImageSourcePropType;
  button: TileButton;
  /** The action that opens the class. */
  opening: Action;
};

/**
 * A class on the home screen. The whole tile can be pressed, but screen readers announce only the button, unless it is
 * disabled. Memoized, because the list renders each minute and after each response, mostly with the same props.
 */
export const ClassTile = memo((props: Props) => {
  const { name, level, time, details, picture, defaultPicture, button, opening } = props;
  const dispatch = useDispatch();
  const onPress = () => dispatch(opening);
  const { allowTotalRedesign } = useFeatureFlags();
  const size = useTileSize();
  const backgroundColor = changeOpacity(useTheme().accentColor, 0.12);
  const light = !!picture && styles.light;
  const Shade = picture ? LinearGradient : View;
  const label = `${button.text}, ${name}, ${time}`;
  const look = button.color ? { ...plain, controlColor: button.color } : {};
  return (
    <Pressable
      {...(button.disabled ? { ...linkProps(onPress), accessibilityLabel: label } : unread)}
      onPress={onPress}
      style={[styles.tile, size, allowTotalRedesign && styles.round, !picture && [styles.framed, { backgroundColor }]]}
      testID={getTestID(TEST_ID.DASHBOARD.UPCOMING_CLASSES_LIST_ITEM_TOUCHABLE_OPACITY, name)}
    >
      {!!(picture || defaultPicture) && (
        <Image
          defaultSource={defaultPicture}
          resizeMode="cover"
          source={picture ? { uri: picture } : null}
          style={styles.picture}
        />
      )}
      <Shade colors={shade} style={styles.content}>
        {!!level && (
          <Scp numberOfLines={1} style={light}>
            {level}
          </Scp>
        )}
        <H4 numberOfLines={2} style={light}>
          {name}
        </H4>
        <Cp numberOfLines={1} style={[styles.time, light]}>
          {time}
        </Cp>
        <View style={styles.foot}>
          <View style={styles.details}>
            {details.map((detail) => (
              <Scp key={detail} numberOfLines={1} style={light}>
                {detail}
              </Scp>
            ))}
          </View>
          <FilledButton
            accessibilityLabel={label}
            buttonStyle={{
              size: buttonSize,
              idle: look,
              disabled: look,
              // Use a smaller font for long texts, so that the details next to the button aren't cut off.
              ...((button.isLong || button.isBooked) && { typographyVariant: 'scp' }),
            }}
            disabled={button.disabled}
            iconSize={14}
            onPress={onPress}
            testID={getTestID(TEST_ID.CAROUSEL.TILE_BUTTON)}
            trailingIcon={button.isBooked ? icons.fasCircleCheck : undefined}
          >
            {button.text}
          </FilledButton>
        </View>
      </Shade>
    </Pressable>
  );
}, isEqual);

const { gray18, white } = colorTable.colors;
const shade = [changeOpacity(colors.black, 0.45), changeOpacity(colors.black, 0.85)] as const;
const plain = { backgroundColor: white, borderWidth: 1, borderColor: gray18 };
const unread = { accessibilityRole: 'none', accessible: false, tabIndex: -1 } as const;
const buttonSize = { minWidth: 64, minHeight: 32, paddingHorizontal: 12 };

const styles = StyleSheet.create({
  tile: { borderRadius: 16, overflow: 'hidden', backgroundColor: white },
  round: { borderRadius: 24 },
  framed: { borderWidth: 1, borderColor: colors.gray[400] },
  // Pictures from the app's own files have a fixed size, which would override `left`, `right`, `top` and `bottom`.
  picture: { position: 'absolute', width: '100%', height: '100%' },
  content: { flex: 1, padding: 14 },
  light: { color: white },
  time: { flex: 1, marginTop: 4 },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'flex-end', gap: 8 },
  details: { flex: 1 },
});
