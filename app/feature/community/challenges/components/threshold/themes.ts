import type { ComponentType } from 'react';
import type { ThemeProps } from '@/feature/community/challenges/components/threshold/Scene';
import { ThresholdTheme1 } from '@/feature/community/challenges/components/threshold/ThresholdTheme1';
import { ThresholdTheme2 } from '@/feature/community/challenges/components/threshold/ThresholdTheme2';
import { ThresholdTheme3 } from '@/feature/community/challenges/components/threshold/ThresholdTheme3';
import type { ChallengeThemes } from '@/feature/community/challenges/types';

export const themes: Record<ChallengeThemes, ComponentType<ThemeProps>> = {
  thresholdTheme1: ThresholdTheme1,
  thresholdTheme2: ThresholdTheme2,
  thresholdTheme3: ThresholdTheme3,
  leaderboardTheme1: () => null,
};

/** Returns the landscape for a theme. If this version of the app doesn't know the theme, returns the first landscape. */
export const getScene = (theme: ChallengeThemes = 'thresholdTheme1') => themes[theme] ?? ThresholdTheme1;
