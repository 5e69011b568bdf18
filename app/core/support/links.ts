import { appConstants } from '@/core/server/constants';

const { suggestFeatureLink, Xol } = appConstants;

/** Where users vote for what the app should learn next. */
export const getFeatureLink = (isTrainer: boolean, isClub: boolean) => {
  if (isTrainer) return isClub ? Xol.trainerSuggestedFeatureLink : suggestFeatureLink.trainer;
  return isClub ? Xol.featureLink : suggestFeatureLink.client;
};
