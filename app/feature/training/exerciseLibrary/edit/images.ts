export const exerciseVideoImages = { addVideo: require('@/assets/made/exerciseVideo/addVideo.png') };

export const exerciseOptionsImages = { tag: require('@/assets/made/exerciseOptions/tag.png') };
