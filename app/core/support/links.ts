import { appConstants } from '@/core/server/constants';

const { suggestFeatureLink, Xol } = appConstants;

/** Where users vote for what the app should learn next. */
export const getFeatureLink = (isTrainer: boolean, isXolBusiness: boolean) => {
  if (isTrainer) return isXolBusiness ? Xol.trainerSuggestedFeatureLink : suggestFeatureLink.trainer;
  return isXolBusiness ? Xol.featureLink : suggestFeatureLink.client;
};
