import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { column } from '@/ui/screen/screenSize';
import XolAnimatedLabel from '@/ui/text/XolAnimatedLabel';

type Props = {
  icon?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  /** The button appears only if it has both a text and an action. */
  buttonText?: string;
  onButtonPress?: () => void;
  /** The test id of the button. */
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/** Shown by a redesigned screen if there is no data. */
export const XolNullScreen = ({
  icon,
  iconStyle,
  title,
  titleStyle,
  description,
  descriptionStyle,
  buttonText,
  onButtonPress,
  testID,
  style,
}: Props) => {
  const { primary } = useTheme().buttons;
  return (
    <View style={[styles.container, style]}>
      <View style={styles.content}>
        {icon && <Image resizeMode="contain" source={icon} style={[styles.icon, iconStyle]} />}
        {!!title && <XolAnimatedLabel style={[styles.title, titleStyle]}>{title}</XolAnimatedLabel>}
        {!!description && (
          <XolAnimatedLabel style={[styles.description, descriptionStyle]}>{description}</XolAnimatedLabel>
        )}
      </View>
      {!!buttonText && onButtonPress && (
        <Touchable
          onPress={onButtonPress}
          style={[styles.button, { backgroundColor: primary?.backgroundColor || red2 }]}
          testID={getTestID(testID)}
        >
          <XolAnimatedLabel style={[styles.buttonText, { color: primary?.text?.color || white }]}>
            {buttonText}
          </XolAnimatedLabel>
        </Touchable>
      )}
    </View>
  );
};

const { dark, red2, settingsBackgroundReimagine, white } = colorTable.colors;

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', padding: 20, backgroundColor: settingsBackgroundReimagine },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 50, height: 50 },
  title: { marginTop: 10, color: dark, fontSize: 17, fontWeight: 'bold', textAlign: 'center' },
  description: { marginTop: 4, marginBottom: 20, color: dark, fontSize: 15, textAlign: 'center' },
  button: {
    ...column,
    marginBottom: 50,
    paddingVertical: 16,
    paddingHorizontal: 18,
    borderRadius: 30,
  },
  buttonText: { fontSize: 14, textAlign: 'center' },
});
