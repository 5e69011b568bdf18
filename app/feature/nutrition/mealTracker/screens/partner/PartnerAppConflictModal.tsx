/*
 * Shows a dialog with the days on which new meals conflict with meals from the connected app, and
 * lets the user replace those or cancel. The conflict comes from the store by the type in the
 * route's params. Both answers go through `close`, which leaves the screen once, and only the
 * first press on replace goes on to resolve the conflict.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { formatDate } from '@/common/dates/dayTitles';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { pressForm } from '@/core/requests/pressedForm';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { getConflictDates, resolveConflict } from '@/feature/nutrition/mealTracker/resolveConflict';
import { getPartnerConflictData } from '@/feature/nutrition/mealTracker/selectors/meals';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dialogs, mealTrackerStrings } = strings;
const { othersLogged, subtitle, title } = mealTrackerStrings.partnerConflict;

/** Asks whether new meals may replace the meals from a connected food diary app on the same days. */
export function PartnerAppConflictModal({ route: { params } }: ScreenProps<'PartnerAppConflictModal'>) {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const conflict = useAppSelector(getPartnerConflictData(params.type));
  const [isAnswered, setAnswered] = useState(false);
  // Without a conflict there is nothing to ask. The hooks stay above this line, because React
  // needs the same hooks in each render.
  if (!conflict) return null;

  const close = () => {
    // A second press while the screen is still closing would otherwise navigate back twice.
    if (isAnswered) return;
    setAnswered(true);
    dispatch(navigateBack());
  };
  const replace = () => {
    // `close` sets `isAnswered` for the next render only. The check below still sees the value of
    // this render, so the first press gets through and a press after the next render doesn't.
    close();
    // Not every kind of conflict has a form, so it may be undefined here.
    const form = 'form' in conflict ? conflict.form : undefined;
    if (!isAnswered) pressForm(form, () => dispatch(resolveConflict(conflict, getState())));
  };
  // Sorts before formatting, because as text "10 Dec" would come before "9 Dec". The copy keeps
  // `sort` from changing the original.
  const days = [...getConflictDates(conflict)].sort().map((date) => formatDate(date, 'D MMM'));
  return (
    <View style={styles.ground}>
      <View accessibilityViewIsModal aria-label={title} role="dialog" style={styles.card}>
        <Image source={mealTrackerImages.mFP} style={styles.icon} />
        <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
        <AnimatedLabel style={styles.text}>{subtitle(days.join(', '))}</AnimatedLabel>
        {'showLoggedMealInfo' in conflict && conflict.showLoggedMealInfo && (
          <AnimatedLabel style={styles.text}>{othersLogged}</AnimatedLabel>
        )}
        <StyledButton onPress={replace} text={dialogs.replace} />
        <LinkButton onPress={close} text={dialogs.cancel} />
      </View>
    </View>
  );
}

const { gray3, modalBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: modalBackground },
  card: {
    alignItems: 'center',
    gap: 16,
    width: '100%',
    maxWidth: 400,
    padding: 24,
    borderRadius: 16,
    backgroundColor: white,
  },
  icon: { width: 40, height: 40, tintColor: gray3, resizeMode: 'contain' },
  title: { fontSize: 20, fontWeight: '600', textAlign: 'center' },
  text: { fontSize: 15, textAlign: 'center', color: gray3 },
});
