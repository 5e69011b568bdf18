import { type ComponentType, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { fetchBannerData } from '@/feature/notifications/inAppBanner/actions';
import { Background } from '@/feature/notifications/inAppBanner/components/Background';
import type { BannerProps } from '@/feature/notifications/inAppBanner/components/bannerParts';
import { NoImage } from '@/feature/notifications/inAppBanner/components/NoImage';
import { Thumbnail } from '@/feature/notifications/inAppBanner/components/Thumbnail';
import { getOpening } from '@/feature/notifications/inAppBanner/openBanner';
import { getBannerContent, showsBanner } from '@/feature/notifications/inAppBanner/selectors';
import { DesignType } from '@/feature/notifications/inAppBanner/types';
import { XolInAppBannerMixpanelTracker } from '@/feature/notifications/inAppBanner/usage';

const designs: Record<number, ComponentType<BannerProps> | undefined> = {
  [DesignType.NoImage]: NoImage,
  [DesignType.Thumbnail]: Thumbnail,
  [DesignType.Background]: Background,
};

/** The business's banner. Hidden if the business has none. */
export const XolInAppBanner = () => {
  const dispatch = useDispatch();
  const isOn = useAppSelector(showsBanner);
  const content = useAppSelector(getBannerContent);
  useEffect(() => {
    if (isOn) dispatch(fetchBannerData());
  }, [dispatch, isOn]);

  const { title, message, designType, buttonText, fileUrl, customUrl } = content ?? {};
  const Design = designType && designs[designType];
  if (!isOn || !title || !message || !Design) return null;
  const opening = getOpening(customUrl);
  const open = () => {
    dispatch(XolInAppBannerMixpanelTracker.inAppBannerWidgetTapped);
    opening?.(dispatch);
  };
  return (
    <Design buttonText={buttonText} imageUrl={fileUrl} message={message} onPress={opening && open} title={title} />
  );
};
