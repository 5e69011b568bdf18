import { StyleSheet, TouchableHighlight, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { referAFriendImages } from '@/feature/home/referAFriend/images';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { H5, Sp } from '@/ui/text/Typography';

type Props = {
  title: string;
  subtitle: string;
  buttonText: string;
  onPress: () => void;
  /** Replaces the app's default image. */
  image?: { uri: string };
  /** True if the card is shown without an image. */
  cardOnly?: boolean;
};

const { INVITE_BUTTON, OPEN_SHARE } = TEST_ID.REFER_A_FRIEND;

/** A card that asks the user to invite a friend. By default it lies on the bottom of an image. */
export const ReferAFriendBanner = ({ title, subtitle, buttonText, onPress, image, cardOnly = false }: Props) => {
  const card = (
    // The card isn't accessible, because its button does the same. A button inside another button confuses screen readers.
    <TouchableHighlight
      accessibilityRole="none"
      accessible={false}
      focusable={false}
      onPress={onPress}
      style={[styles.card, cardOnly && styles.framed]}
      testID={getTestID(OPEN_SHARE)}
      underlayColor={colors.gray[200]}
    >
      <View style={styles.row}>
        <View style={styles.texts}>
          <H5 numberOfLines={2}>{title}</H5>
          <Sp>{subtitle}</Sp>
        </View>
        <FilledButton onPress={onPress} testID={INVITE_BUTTON}>
          {buttonText}
        </FilledButton>
      </View>
    </TouchableHighlight>
  );
  if (cardOnly) return card;
  return (
    <View style={styles.area}>
      <Image defaultSource={referAFriendImages.friends} resizeMode="cover" source={image} style={styles.picture} />
      <View style={styles.veil} />
      {card}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { justifyContent: 'flex-end', height: 200, padding: 12, borderRadius: 16, overflow: 'hidden' },
  /**
   * Makes the image fill the banner. A size of `100%` wouldn't work, because on phones it doesn't include the padding.
   */
  picture: { ...StyleSheet.absoluteFill, width: 'auto', height: 'auto' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  card: { padding: 12, borderRadius: 12, backgroundColor: colors.white },
  framed: { borderWidth: 1, borderColor: colors.gray[400] },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
});
