import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import {
  closeUsdaFoodsTooltipSheet,
  usdaFoodsTooltipChannel,
} from '@/feature/nutrition/mealTracker/components/food/usdaFoodsTooltip';
import {
  FoodVerifiedBadge,
  VerifiedBadgeSize,
} from '@/feature/nutrition/mealTracker/components/serving/FoodVerifiedBadge';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import { useCreateSheet } from '@/ui/sheets/useCreateSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { title, subtitle } = strings.mealTrackerStrings.usdaTooltip;

/** Explains what a verified food is. Mount it once. Any component can open it. */
export const UsdaFoodsTooltipSheet = () => {
  const sheet = useRef<SheetHandle>(null);
  useCreateSheet(
    usdaFoodsTooltipChannel,
    useCallback(() => sheet.current?.openSheet(), []),
    useCallback(() => sheet.current?.closeSheet(), []),
  );
  const isDark = useIsDark();
  return (
    <SheetBase
      accessibilityLabel={title}
      ref={sheet}
      renderContent={() => (
        <SheetContent>
          <View style={styles.content}>
            <View style={styles.title}>
              <FoodVerifiedBadge size={VerifiedBadgeSize.Medium} />
              <AnimatedLabel style={[styles.titleText, { color: isDark ? white : dark }]}>{title}</AnimatedLabel>
            </View>
            <AnimatedLabel style={[styles.subtitle, { color: isDark ? gray7 : gray }]}>{subtitle}</AnimatedLabel>
          </View>
        </SheetContent>
      )}
      renderHeader={() => <SheetHeader buttonPress={closeUsdaFoodsTooltipSheet} buttonText={strings.dialogs.close} />}
    />
  );
};

const { dark, gray, gray7, white } = colorTable.colors;

const styles = StyleSheet.create({
  content: { gap: 8, padding: 16 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  titleText: { flexShrink: 1, fontSize: 17 },
  subtitle: { fontSize: 13 },
});
