import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useOpenedDay } from '@/common/today/useOpenedDay';
import { useRouteDay } from '@/common/today/useRouteDay';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { fetchWaterTrackerDay, waterTrackerAdd } from '@/feature/nutrition/waterTracker/actions';
import { WaterGlass } from '@/feature/nutrition/waterTracker/components/WaterGlass';
import { WaterIntakeHeader } from '@/feature/nutrition/waterTracker/components/WaterIntakeHeader';
import { waterTrackerImages } from '@/feature/nutrition/waterTracker/images';
import { openWaterPicker } from '@/feature/nutrition/waterTracker/openWaterPicker';
import {
  getTotalDailyWaterIntake,
  getWaterTrackerLastLogged,
  getWaterUnit,
  isWaterTotalKnown,
  isWaterTrackerLoading,
} from '@/feature/nutrition/waterTracker/selectors';
import { showUnsavedChangesAlert } from '@/feature/nutrition/waterTracker/showUnsavedChangesAlert';
import { getQuickAdds } from '@/feature/nutrition/waterTracker/waterAmounts';
import { getWaterAddTime } from '@/feature/nutrition/waterTracker/waterTimes';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { H4 } from '@/ui/text/Typography';

const texts = strings.waterTrackerStrings;

type Props = {
  date: string;
  /** Whether the day has ended while it still had unsaved water. */
  isOver: boolean;
  initialAmount: number;
  onUnsaved: (hasUnsaved: boolean) => void;
};

const WaterIntakeContent = ({ date, isOver, initialAmount, onUnsaved }: Props) => {
  const dispatch = useDispatch();
  const isClient = useAppSelector(User.isClient);
  const unit = useAppSelector(getWaterUnit);
  const lastLogged = useAppSelector((state) => getWaterTrackerLastLogged(User.id(state))(state));
  const userID = useAppSelector(User.id);
  const isLoading = useAppSelector((state) => isWaterTrackerLoading(state) && !isWaterTotalKnown(userID, date)(state));
  const { color } = useTheme().buttons.link.text;
  const isLeaving = useRef(false);
  const editor = useEditor({
    name: 'water',
    id: `${userID}_${date}`,
    record: { added: 0 },
    onSave: ({ values }) =>
      dispatch(
        waterTrackerAdd({
          date,
          amount: values.added,
          // Water that wasn't saved overnight is logged at the end of its day.
          entryTime: isOver ? '23:59:59' : getWaterAddTime(),
          isLeaving: isLeaving.current,
        }),
      ),
  });
  const { added } = editor.values;
  const isBusy = isLoading || editor.isSaving;
  const hasUnsaved = added > 0;
  useEffect(() => onUnsaved(hasUnsaved), [hasUnsaved, onUnsaved]);
  const add = (amount: number) => editor.change({ added: added + amount });

  const save = (isLast: boolean) => {
    isLeaving.current = isLast;
    editor.save();
  };
  const leave = () => dispatch(navigateBack());
  // Asks about unsaved water before the screen closes. Doesn't ask if the water is already being saved, because it would be
  // sent twice.
  const goBack = () =>
    added && !editor.isSaving ? showUnsavedChangesAlert({ onSave: () => save(true), onCancel: leave }) : leave();
  // When the day ends, asks the user to save or discard the unsaved water, because the next glass belongs to the new day.
  const endDay = useEffectEvent(() =>
    showUnsavedChangesAlert({ onSave: () => save(false), onCancel: () => editor.change({ added: 0 }) }),
  );
  useEffect(() => {
    if (isOver) endDay();
  }, [isOver]);
  return (
    <View style={styles.screen}>
      <WaterIntakeHeader
        date={date}
        isDirty={hasUnsaved}
        isLoading={isBusy}
        onBack={goBack}
        onSave={() => save(false)}
      />
      <Card>
        <Image resizeMode="stretch" source={waterTrackerImages.waterIntakeBg} style={styles.ground} />
        <View style={styles.title}>
          <H4>{texts.title}</H4>
          <LinkButton
            onPress={() => dispatch(navigateTo(RouteNames.WaterIntakeHistory, { date }))}
            text={texts.history}
            textStyle={styles.link}
          />
        </View>
        <ScrollView contentContainerStyle={styles.content}>
          <WaterGlass amount={initialAmount + added} unit={unit} />
          {isClient && (
            <View style={styles.buttons}>
              <View style={styles.quickAdds}>
                {getQuickAdds(unit).map(({ label, value }) => (
                  <StyledButton buttonStyle={styles.quickAdd} key={label} onPress={() => add(value)} text={label} />
                ))}
              </View>
              <LinkButton
                linkColors={{ textColor: color }}
                onPress={() => openWaterPicker(unit, lastLogged, add)}
                text={texts.customAmount}
                textStyle={styles.link}
              />
            </View>
          )}
        </ScrollView>
        <FullScreenLoader inProgress={isBusy} />
      </Card>
      <HideTalkingHead />
    </View>
  );
};

/** The water that a client drinks on one day. */
export const WaterIntake = ({ route: { params } }: ScreenProps<'WaterIntake'>) => {
  const dispatch = useDispatch();
  const [hasUnsaved, setUnsaved] = useState(false);
  const date = useRouteDay(params.date, hasUnsaved);
  const isOver = useOpenedDay(params.date) !== date;
  const total = useAppSelector((state) => getTotalDailyWaterIntake(User.id(state), date)(state));
  useEffect(() => {
    dispatch(inPlace(fetchWaterTrackerDay({ date })));
  }, [dispatch, date]);
  return <WaterIntakeContent date={date} initialAmount={total} isOver={isOver} key={date} onUnsaved={setUnsaved} />;
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  title: { ...column, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 16 },
  link: { fontSize: 17, fontWeight: '500' },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', gap: 24, paddingBottom: 24 },
  buttons: { alignItems: 'center', gap: 24 },
  quickAdds: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  quickAdd: { minWidth: 136 },
});
