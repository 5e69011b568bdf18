export const referAFriendImages = { friends: require('@/assets/made/referAFriend/friends.png') };
