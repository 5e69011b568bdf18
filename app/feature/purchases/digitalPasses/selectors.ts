import type { RootState } from '@/core/store/state';

export const isLoading = ({ digitalPasses }: RootState) => digitalPasses.isLoading;
