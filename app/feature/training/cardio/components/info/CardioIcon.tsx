import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { Hexagon } from '@/feature/training/cardio/components/info/Hexagon';
import { Icon } from '@/ui/images/icon/Icon';

type Props = {
  /** The icon of the activity. */
  exerciseImage?: number;
};

export const CardioIcon = ({ exerciseImage }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!exerciseImage) return null;
  if (allowTotalRedesign) {
    return (
      <Hexagon>
        <Image source={exerciseImage} style={[styles.image, styles.inHexagon]} />
      </Hexagon>
    );
  }
  return (
    <View style={styles.circle}>
      <Image source={exerciseImage} style={styles.image} />
    </View>
  );
};

/**
 * The icon of a completed activity: a check mark in the redesigned look, the activity's own icon in the classic look.
 */
export const CompletedIcon = (props: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return allowTotalRedesign ? (
    <Icon color={colorTable.colors.red3} icon={icons.fasCircleCheck} size={116} />
  ) : (
    <CardioIcon {...props} />
  );
};

const { red3, white } = colorTable.colors;

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 96,
    height: 96,
    borderWidth: 2,
    borderColor: red3,
    borderRadius: 48,
  },
  image: { width: 52, height: 52, tintColor: red3 },
  inHexagon: { tintColor: white },
});
