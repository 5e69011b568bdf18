export const externalLinks = { couldNotOpen: 'Could not open the link.' };
