export const membershipImages = { rest: require('@/assets/made/membership/rest.png') };
