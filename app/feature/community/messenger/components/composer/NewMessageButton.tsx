import { Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { newMessagesContext } from '@/feature/community/messenger/components/thread/contexts';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import { messengerImages } from '@/ui/video/images';

/** Scrolls down to messages that arrived while the user was reading older ones. */
export const NewMessageButton = ({ onPress }: { onPress: () => void }) => {
  const { color } = useTheme().buttons.primary.text;
  if (!useSelectContextValue(newMessagesContext, ({ hasUnreads }) => hasUnreads)) return null;
  return (
    <View style={styles.place}>
      <PrimaryButton
        buttonStyle={styles.button}
        onPress={onPress}
        text={strings.msgrNewBtn.newBtnTxt}
        textStyle={styles.text}
      >
        <Image source={messengerImages.arrowDown} style={[styles.icon, { tintColor: color }]} />
      </PrimaryButton>
    </View>
  );
};

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-start', margin: 16, marginTop: 0 },
  button: { minWidth: 88 },
  text: { fontSize: 15 },
  icon: { width: 16, height: 16, marginRight: 6 },
});
