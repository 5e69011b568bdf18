import isEqual from 'fast-deep-equal';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { clientImages } from '@/feature/people/clients/images';
import type { ProductSelection } from '@/feature/people/clients/types/clientList';
import { getPurchaseList } from '@/feature/purchases/paymentInfo/actions';
import { NoContent } from '@/ui/loading/NoContent';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { byPurcahse, header } = strings.clientFilter;

/** Filters the client list by a product that the clients have now, or have bought for later. */
export const PurchaseFilter = () => {
  const dispatch = useDispatch();
  const products = useAppSelector(({ paymentInfo }) => paymentInfo.purchaseList);
  const status = useAppSelector(({ paymentInfo }) => paymentInfo.purchaseStatus);
  const { choice, setChoice, frame } = useFilterChoice('purchase');
  useEffect(() => {
    dispatch(getPurchaseList());
  }, [dispatch]);
  const section = (title: string, select: (id: number) => ProductSelection) => ({
    title,
    data: products.map(({ planID, name }) => ({
      key: `purchaseFilter_${title}_${planID}`,
      text: name,
      icon: clientImages.purchase,
      isChosen: isEqual(choice, select(planID)),
      onPress: () => setChoice(select(planID)),
    })),
  });
  return (
    <FilterScreen {...frame} title={byPurcahse}>
      <ChoiceList
        empty={
          <NoContent
            empty={<NullScreen type={NullScreen.Type.Purchase} />}
            onRetry={() => dispatch(getPurchaseList())}
            status={status}
          />
        }
        sections={[
          section(header.currentProduct, (id) => ({ currentProductID: id })),
          section(header.nextProduct, (id) => ({ nextProductID: id })),
        ]}
      />
    </FilterScreen>
  );
};
