/*
 * Lets the user choose a score and send it to the store. The card holds the chosen score itself
 * and passes it down with its setter, so the buttons have no state of their own. Sending
 * dispatches the rating and then closes the card, while the close button skips the dispatch.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { npsRating } from '@/core/sessionCount/actions';
import { strings } from '@/core/strings/strings';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { RatingButtonSelect } from '@/ui/dialogs/nps/RatingButtonSelect';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { title, notGreat, amazing, submit } = strings.nps;

/** Asks how much the user likes the app. The user can close the card without an answer. */
export const NPSCard = ({ closeNPS }: { closeNPS: () => void }) => {
  const dispatch = useDispatch();
  const [rating, setRating] = useState<number>();
  // Compares with `undefined` because 0 is a valid score. A plain truth test would treat the
  // lowest rating as no answer and keep the submit button disabled.
  const isChosen = rating !== undefined;
  const send = () => {
    // Repeats the condition of the disabled button. It also narrows `rating` to a number for the
    // action.
    if (!isChosen) return;
    dispatch(npsRating(rating));
    closeNPS();
  };
  return (
    <View style={styles.card}>
      <Touchable accessibilityLabel={strings.dialogs.close} hitSlop={12} onPress={closeNPS} style={styles.close}>
        <Icon color={grey} icon={icons.farClose} />
      </Touchable>
      <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      <View>
        <RatingButtonSelect rating={rating} setRating={setRating} />
        <View style={styles.ends}>
          <AnimatedLabel style={styles.end}>{notGreat}</AnimatedLabel>
          <AnimatedLabel style={styles.end}>{amazing}</AnimatedLabel>
        </View>
      </View>
      <PrimaryButton buttonStyle={!isChosen && styles.faded} disabled={!isChosen} onPress={send} text={submit} />
    </View>
  );
};

/**
 * The component above can use `grey` because it reads the constant when it renders, after the
 * module has been evaluated. Code that runs while the module loads has to stand below this line.
 */
const { dark1, gray1, grey, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 24,
    maxWidth: 640,
    paddingTop: 32,
    paddingBottom: 24,
    paddingHorizontal: 20,
    borderRadius: 20,
    backgroundColor: white,
  },
  close: { position: 'absolute', top: 16, right: 16 },
  title: { maxWidth: 280, fontSize: 20, lineHeight: 27, fontWeight: '700', textAlign: 'center', color: dark1 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 12 },
  end: { fontSize: 13, lineHeight: 18, color: gray1 },
  faded: { opacity: 0.4 },
});
