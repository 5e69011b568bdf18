export const hasMap = () => true;
