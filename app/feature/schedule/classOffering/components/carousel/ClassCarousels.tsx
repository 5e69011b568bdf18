import { useEffect, useEffectEvent, useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { dayjs } from '@/common/dates/dayjs';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { useClock } from '@/common/today/useClock';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ClassTile } from '@/feature/schedule/classes/components/upcoming/ClassTile';
import { TileRow } from '@/feature/schedule/classes/components/upcoming/TileRow';
import { getInstructorName } from '@/feature/schedule/classes/rules';
import { getClassVacancy } from '@/feature/schedule/classes/times';
import {
  fetchCarouselClassOffering,
  openClassOfferingDetail,
  openClassOfferingScreen,
} from '@/feature/schedule/classOffering/actions';
import {
  getCarouselDateTime,
  getOfferingButton,
} from '@/feature/schedule/classOffering/components/carousel/offeringTile';
import { classOfferingImages } from '@/feature/schedule/classOffering/images';
import {
  formatClassDetailsByIDs,
  getClassOfferingThumbnail,
  getClassStatus,
} from '@/feature/schedule/classOffering/rules';
import { getBookingWindow, getClassDetails } from '@/feature/schedule/classOffering/selectors';
import type { ClassOfferingCarousel } from '@/feature/schedule/classOffering/types';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { Sp } from '@/ui/text/Typography';

const texts = strings.classOfferingTexts;

const ClassCarousel = ({ dataSet }: { dataSet: ClassOfferingCarousel }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { ids, hasMore, fetchStatus } = useAppSelector(({ classOffering }) => classOffering[dataSet]);
  const details = useAppSelector(getClassDetails);
  const bookingWindow = useAppSelector(getBookingWindow);
  const offerings = useMemo(() => formatClassDetailsByIDs(ids, details), [ids, details]);
  // Renders again each minute, because classes start and "tomorrow" becomes "today" while the home screen is open.
  useClock(60_000);
  // Without a connection, the store may still contain classes that are over.
  const coming = offerings.filter(({ endDate }) => dayjs.utc(endDate).isAfter(dayjs()));

  const load = () => dispatch(fetchCarouselClassOffering(dataSet));
  // Load the classes if the home screen hasn't done it. This happens if the business enables them while the home screen is
  // open.
  const loadFirst = useEffectEvent(() => fetchStatus.status === Status.Loading && load());
  useEffect(() => void loadFirst(), []);
  return (
    <TileRow
      draw={(offering) => {
        const { appointmentID, appointmentType, attendentsCount, organizer, startDate } = offering;
        const vacancy = getClassVacancy(attendentsCount, appointmentType.numberOfAttendees ?? 0);
        return (
          <ClassTile
            button={getOfferingButton(getClassStatus(offering, bookingWindow), allowTotalRedesign)}
            defaultPicture={allowTotalRedesign ? undefined : classOfferingImages.defaultImage}
            details={[
              getInstructorName(`${organizer.firstName} ${organizer.lastName}`.trim()),
              allowTotalRedesign ? capitalizeFirstLetterOfString(vacancy) : vacancy,
            ]}
            name={appointmentType.name}
            opening={openClassOfferingDetail(appointmentID)}
            picture={getClassOfferingThumbnail(offering)}
            time={getCarouselDateTime(startDate)}
          />
        );
      }}
      hasSeeMore={hasMore}
      items={coming}
      keyOf={({ appointmentID }) => String(appointmentID)}
      linkText={texts.seeAll}
      onOpenAll={() => dispatch(openClassOfferingScreen())}
      outcome={{ status: fetchStatus, onRetry: load, empty: <Sp>{texts.seeAllDayNull.subtitle}</Sp> }}
      title={texts.title[dataSet]}
    />
  );
};

/** Rows with the next classes that clients can book with their trainers. */
export const ClassCarousels = () => {
  const isVirtualShown = useAppSelector(Group.showClientClassBookingUIVirtual);
  const isInPersonShown = useAppSelector(Group.showClientClassBookingUIInPerson);
  return (
    <>
      {isVirtualShown && <ClassCarousel dataSet="virtual" />}
      {isInPersonShown && <ClassCarousel dataSet="inPerson" />}
    </>
  );
};
