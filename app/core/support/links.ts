import { appConstants } from '@/core/server/constants';

const { suggestFeatureLink, Xol } = appConstants;

/** The page where users vote for new features. */
export const getFeatureLink = (isTrainer: boolean, isClub: boolean) => {
  if (isTrainer) return isClub ? Xol.trainerSuggestedFeatureLink : suggestFeatureLink.trainer;
  return isClub ? Xol.featureLink : suggestFeatureLink.client;
};
