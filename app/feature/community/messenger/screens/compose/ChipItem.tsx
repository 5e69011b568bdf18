/*
 * Draws selected clients as rounded chips with a picture and a name, either one chip per client or
 * a single chip that stands for the whole selection. Both exported components work out their text
 * first and hand it to the same private chip, which lays out the row. Nothing here reads the
 * store: the clients and the removal callback arrive as props.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { name } from '@/feature/community/messenger/messengerHelpers';
import type { SelectedClient } from '@/feature/community/messenger/types';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { others, removeRecipient } = strings.messenger.compose;

const Chip = ({ client, text, children }: { client: SelectedClient; text: string; children?: ReactNode }) => (
  <View style={styles.chip}>
    <ProfilePicture profileIconUrl={client.profileIconUrl} size={ProfilePicture.Size.Small} />
    <AnimatedLabel numberOfLines={1} style={styles.name}>
      {text}
    </AnimatedLabel>
    {children}
  </View>
);

/** A recipient of the message. */
export const ChipItem = ({ client, onRemove }: { client: SelectedClient; onRemove?: () => void }) => {
  // The same text labels the remove button, so a screen reader says which recipient it removes.
  // Without onRemove the chip has no button.
  const text = name(client);
  return (
    <Chip client={client} text={text}>
      {onRemove && (
        <Touchable accessibilityLabel={removeRecipient(text)} hitSlop={8} onPress={onRemove}>
          <Image source={buttonIcons.close} style={styles.close} />
        </Touchable>
      )}
    </Chip>
  );
};

const LONGEST = 15;

/** Shows all recipients on one line. */
export const CombinedChipItem = ({ selectedClients }: { selectedClients: readonly SelectedClient[] }) => {
  const [first] = selectedClients;
  if (!first) return null;
  const text = name(first);
  // A name of exactly 15 characters stays whole; one of 16 becomes its first 15 characters plus
  // three dots.
  const short = text.length > LONGEST ? `${text.slice(0, LONGEST)}...` : text;
  // The count leaves out the client named in the chip: four selected clients pass 3, a single one
  // passes 0.
  return <Chip client={first} text={others(short, selectedClients.length - 1)} />;
};

const { dark, gray3, lightBlue5 } = colorTable.colors;

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 34,
    maxWidth: '100%',
    paddingHorizontal: 6,
    borderRadius: 30,
    backgroundColor: lightBlue5,
  },
  name: { flexShrink: 1, maxWidth: 250, fontSize: 16, color: dark },
  close: { width: 16, height: 16, tintColor: gray3 },
});
