import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/core/strings/strings';
import { SocialSectionButton } from '@/feature/people/profile/components/summary/SocialSectionButton';

const { message, call, resend } = strings.profile;

type Props = {
  openMessage: () => void;
  openPhone: () => void;
  openEmail: () => void;
  disableMessage?: boolean;
  disablePhone?: boolean;
  disableEmail?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The buttons to message, call or email a client. */
export const SocialSection = ({
  openMessage,
  openPhone,
  openEmail,
  disableMessage,
  disablePhone,
  disableEmail,
  style,
}: Props) => (
  <View style={[styles.row, style]}>
    <SocialSectionButton disable={disableMessage} imageType="message" onClick={openMessage} title={message} />
    <SocialSectionButton disable={disablePhone} imageType="call" onClick={openPhone} title={call} />
    <SocialSectionButton disable={disableEmail} imageType="send" onClick={openEmail} title={resend} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480,
    paddingVertical: 16,
  },
});
