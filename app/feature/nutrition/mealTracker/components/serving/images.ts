/**
 * Holds the badge image, which the bundler finds by its literal path.
 */
export const servingImages = { verified: require('@/assets/made/serving/verified.png') };
