/*
 * Puts the shop together from a header, a tab bar and one list at a time. useFetchShopServices
 * supplies the filter and the loading state, and these decide which parts are mounted. A filter
 * replaces the ordinary packages with the service packages and can add a header above them.
 */
import { useState } from 'react';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { XolShopTabs } from '@/feature/purchases/shop/components/XolShopTabs';
import { PackagesTab } from '@/feature/purchases/shop/screens/shop/PackagesTab';
import { RecurringTab } from '@/feature/purchases/shop/screens/shop/RecurringTab';
import { ServicePackagesTab } from '@/feature/purchases/shop/screens/shop/ServicePackagesTab';
import { ShopServiceHeader } from '@/feature/purchases/shop/screens/shop/ShopServiceHeader';
import { useFetchShopServices } from '@/feature/purchases/shop/screens/shop/useFetchShopServices';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { XolTabs } from '@/ui/tabs/XolTabs';

const { packagesTab, recurringTab } = strings.xolShopStrings;

const ShopTabsNames = { recurring: recurringTab, packages: packagesTab };
/**
 * The visible label doubles as the tab's value, so the two labels must differ for the selection to
 * work. Recurring comes first because Object.values keeps the order of the keys.
 */
const tabs = Object.values(ShopTabsNames).map((name) => ({ title: name, value: name }));

/** The shop's items. After a booking that failed because of missing sessions, shows only the items that can pay for it. */
export const ShopServicesScreen = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { filter, headerTitle, inProgress, isRecurringEmpty } = useFetchShopServices();
  // The selection lives here and not in the tab bar, so it survives while loading unmounts the
  // tabs.
  const [selected, setSelected] = useState(ShopTabsNames.recurring);
  const Tabs = allowTotalRedesign ? XolTabs : XolShopTabs;
  // Without recurring services the tab bar is hidden and the packages show, even though selected
  // still holds the recurring label.
  const isRecurring = !isRecurringEmpty && selected === ShopTabsNames.recurring;
  const Packages = filter ? ServicePackagesTab : PackagesTab;
  // The header doesn't wait for the loading, but the tabs and lists do, so no list can show its
  // empty state before the first load is over.
  return (
    <PaymentScreen title={headerTitle}>
      {filter?.serviceName && <ShopServiceHeader {...filter} />}
      {!inProgress && (
        <>
          {!isRecurringEmpty && (
            <Tabs backgroundColor={colorTable.colors.white} data={tabs} onChange={setSelected} selected={selected} />
          )}
          {isRecurring ? <RecurringTab /> : <Packages />}
        </>
      )}
      <FullScreenLoader inProgress={inProgress} />
    </PaymentScreen>
  );
};
