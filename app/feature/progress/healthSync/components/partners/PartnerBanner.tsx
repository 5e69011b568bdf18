import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Cp } from '@/ui/text/Typography';

type Props = {
  icon: ImageSourcePropType;
  text: string;
  buttonText: string;
  onPress: () => void;
  onClose: () => void;
  testID?: string;
  onCloseTestID?: string;
};

/** A card about another company's app, such as Fitbit, with a link and a button to close the card. */
export const PartnerBanner = ({ icon, text, buttonText, onPress, onClose, testID, onCloseTestID }: Props) => (
  <View style={styles.place}>
    <View style={styles.card}>
      <Image source={icon} style={styles.icon} />
      <Cp style={styles.text}>{text}</Cp>
      <LinkButton onPress={onPress} testID={testID} text={buttonText} textStyle={styles.link} />
    </View>
    <View style={styles.close}>
      <ImageButton
        accessibilityLabel={strings.dialogs.close}
        hitSlop={10}
        icon={buttonIcons.closeWithoutCircle}
        onPress={onClose}
        style={styles.closeIcon}
        testID={onCloseTestID}
      />
    </View>
  </View>
);

const { gray3, lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  place: { paddingTop: 10, paddingRight: 8 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: lightGray,
    borderRadius: 12,
    backgroundColor: white,
  },
  icon: { width: 24, height: 24 },
  text: { flex: 1 },
  link: { fontWeight: 'bold' },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 1,
    borderColor: lightGray,
    borderRadius: 12,
    backgroundColor: white,
  },
  closeIcon: { width: 10, height: 10, tintColor: gray3 },
});
