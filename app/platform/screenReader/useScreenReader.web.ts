export const useScreenReader = () => false;
