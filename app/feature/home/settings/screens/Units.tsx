import { useDispatch } from 'react-redux';
import * as UnitsOf from '@/common/units/units';
import { saveUserUnits } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Choices } from '@/feature/home/settings/components/Choices';
import { SettingsPage } from '@/feature/home/settings/components/SettingsPage';
import { getWaterUnit, isWaterTrackerEnabled } from '@/feature/nutrition/waterTracker/selectors';
import { useEditor } from '@/ui/form/useEditor';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.notificationSettings;

/** Selects the units in which values are shown and entered. */
export const Units = () => {
  const dispatch = useDispatch();
  const userid = useAppSelector((state) => User.id(state));
  const units = useAppSelector(UnitsOf.units);
  const waterUnit = useAppSelector(getWaterUnit);
  const hasWater = useAppSelector(isWaterTrackerEnabled);
  const { values, change, isChanged, isSaving, save, leave } = useEditor({
    name: 'units',
    id: userid,
    record: { ...units, waterUnit },
    onSave: ({ changes: { unitBodystats, waterUnit, ...others } }) => {
      // In the stored settings, this field is called `unitBodystat`, without an "s" at the end.
      const userSettings = { ...others, ...(unitBodystats && { unitBodystat: unitBodystats }) };
      dispatch(saveUserUnits({ userid, userSettings, waterUnit }));
    },
  });

  const group = <Key extends keyof typeof values>(title: string, key: Key, options: (typeof values)[Key][]) => (
    <Choices
      choices={options.map((unit) => ({
        name: texts.units[unit],
        isChosen: values[key] === unit,
        onPress: () => change({ [key]: unit } as Partial<typeof values>),
      }))}
      title={title}
    />
  );
  const header = (
    <EditorHeader disabled={!isChanged || isSaving} onBack={leave} onSave={save} title={strings.moreMenu.units} />
  );
  return (
    <SettingsPage header={header}>
      <ScrollView>
        {group(texts.unitsOfWeight, 'unitWeight', ['lbs', 'kg'])}
        {group(texts.unitsOfDistance, 'unitDistance', ['miles', 'km'])}
        {group(texts.unitsOfBodystats, 'unitBodystats', ['inches', 'cm'])}
        {hasWater && group(texts.unitsOfWater, 'waterUnit', ['ml', 'oz'])}
      </ScrollView>
      <FullScreenLoader inProgress={isSaving} />
    </SettingsPage>
  );
};
